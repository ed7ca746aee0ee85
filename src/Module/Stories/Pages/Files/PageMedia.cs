namespace Pivran.Manager.Story.Shared;

/// <summary>Decodes on worker threads, so that a conversion finds all ready and a turning page does not stutter.</summary>
static class PageMedia
{
    public static Task DecodeAhead(AssetContainer bundle, PageMetadata metadata) => Task.WhenAll(
        FileNames(metadata.TemplatePaths).Select(bundle.LoadAsync<SceneObject>)
            .Append(DecodeAhead(bundle, metadata.SpritePaths, metadata.SoundPaths)));

    public static Task DecodeAhead(AssetContainer bundle, IEnumerable<string?> spritePaths, IEnumerable<string?> soundPaths)
    {
        IEnumerable<Task> pictures = FileNames(spritePaths).Select(bundle.LoadAsync<Sprite>);
        return Task.WhenAll(pictures.Concat(FileNames(soundPaths).Select(name => DecodeSound(bundle, name))));
    }

    /// <summary>A clip that is decoded only when it is played begins late, and stays that far behind its words.</summary>
    static async Task DecodeSound(AssetContainer bundle, string name)
    {
        if (await bundle.LoadAsync<AudioClip>(name) is { } clip) await Worker.Run(() => clip.Samples);
    }

    static IEnumerable<string> FileNames(IEnumerable<string?> paths) =>
        paths.Select(path => Path.GetFileName(path) ?? "").Where(name => name.Length > 0).Distinct();
}

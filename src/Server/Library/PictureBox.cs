using System.Collections.Concurrent;
using System.Text;

namespace Pivran.Server;

/// <summary>Finds pictures by their bare name: beside the source, among the shared ones, among the words.</summary>
/// <param name="cast">The assets of the program, among which its characters lie.</param>
sealed class PictureBox(string library, SourceFolder cast)
{
    readonly string[] shared =
        [.. ((string[])["backdrops", "pictures", "words"])
            .SelectMany(folder => Sources.Find(Path.Combine(library, folder), "*.svg"))];

    readonly ConcurrentDictionary<string, Artwork> drawings = [];
    readonly ConcurrentDictionary<string, Lazy<Character>> characters = [];

    public string Find(string name, Outline line)
    {
        string[] paths = [.. Directory.GetFiles(line.Folder, "*.svg"), .. shared];
        return Array.Find(paths, path => Path.GetFileNameWithoutExtension(path) == name)
            ?? throw line.Unknown("picture", name, paths.Select(path => Path.GetFileNameWithoutExtension(path)));
    }

    /// <summary>A picture, or for a name such as "zur/wave" a character at a moment (0 to 100) of that movement.</summary>
    public Artwork Open(string name, Outline line, float moment = 0)
    {
        if (name.Split('/') is not [var who, var movement])
            return drawings.GetOrAdd(Find(name, line), Artwork.OfSvg);

        var skeletons = cast.Index.Paths.Where(path => path.EndsWith(".skeleton")).OrderByDescending(AssetIndex.IsShared);
        var file = skeletons.FirstOrDefault(path => Path.GetFileNameWithoutExtension(path) == who)
            ?? throw line.Unknown("character", who, skeletons.Select(path => Path.GetFileNameWithoutExtension(path)));
        var character = characters.GetOrAdd(file, _ => new(() => Cast(file))).Value;
        return new([Encoding.UTF8.GetBytes($"{name} {moment}"), .. character.Files], new(() =>
        {
            var data = character.Data.Value ?? throw line.Mistake($"The skeleton of \"{who}\" cannot be read.");
            var animation = data.FindAnimation(movement)
                ?? throw line.Unknown("movement", movement, data.Animations.Select(each => each.Name));
            return Portrait.Of(data, animation, Math.Clamp(moment / 100, 0, 1));
        }));
    }

    Character Cast(string path)
    {
        var file = cast.OpenFile(path);
        return new([file.Bytes, .. file.Needs().Select(need => need.Store.OpenFile(need.Path).Bytes)],
            new(() => cast.Load<SkeletonData>(path)));
    }

    sealed record Character(byte[][] Files, Lazy<SkeletonData?> Data);
}

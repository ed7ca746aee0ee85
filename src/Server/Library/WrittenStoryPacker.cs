using static Pivran.Server.MediaLayout;

namespace Pivran.Server;

/// <summary>A story that waits for the child who picks its hero and its place. One without them is there for everybody.</summary>
sealed record WrittenStory(
    string Name, string Title, string? Hero, string? Place, string ThumbnailPath, string AudioPath, string StoryPath);

/// <summary>Packs the stories behind "My stories", which belong to no course, and the film that explains them.</summary>
static class WrittenStoryPacker
{
    static readonly Vector2 CoverSize = new(600, 800);

    public static void Pack(string library, PictureLibrary pictures, VoiceLibrary voices, ContentStore store, string media)
    {
        var stories = Mistakes.InAll(Sources.Find(Path.Combine(library, "my-stories"), "story.txt"),
            path => voices.Unspoken.Read(path, source => Pack(source, pictures, voices, store)));
        Files.Write(Path.Combine(media, WrittenStoryList), Json.Bytes(stories.OfType<WrittenStory>()));

        var film = Path.Combine(library, "tutorials/my-stories/film.mp4");
        var served = Path.Combine(media, MyStoriesTutorial);
        if (File.Exists(film) && File.GetLastWriteTimeUtc(film) > File.GetLastWriteTimeUtc(served))
            Files.Write(served, File.ReadAllBytes(film));
    }

    static WrittenStory Pack(Outline source, PictureLibrary pictures, VoiceLibrary voices, ContentStore store)
    {
        var name = Path.GetFileName(source.Folder);
        var title = source["title"].Value;
        var hero = source.Optional("hero");
        var cover = Painting.Read(source["cover"], CoverSize, pictures) with { Title = title };
        var bundle = new StoryBundle(source, pictures, voices);
        if (bundle.Kind != StoryInfo.Static)
            throw source.Mistake("These stories are shown by the static reader, which knows only plain pages.");

        return new(name, title, hero?.Value, hero is null ? null : source["place"].Value,
            Thumbs + store.Put(Thumbs, cover.ToFile(name)),
            Audio + store.Put(Audio, bundle.Title.Output),
            Stories + store.PutBundle(Stories, $"{name}.zip", bundle.OutputFiles));
    }
}

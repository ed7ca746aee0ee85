using Newtonsoft.Json;
using Pivran.Config;
using Pivran.Data.Models.DTO;
using Pivran.Manager.Home;
using Pivran.Manager.Home.Story;

namespace Pivran.Tools;

/// <summary>A story of the packed library, for the story screens when they are opened alone.</summary>
static class SampleStory
{
    /// <summary>Puts the story's bundle where a download would leave it.</summary>
    /// <param name="folder">Its folder under library/stories.</param>
    public static DataStory Install(string folder)
    {
        var lines = File.ReadAllLines(Path.Combine(SourceFolder.OfRepository()!, "../library/stories", folder, "story.txt"));
        string Value(string key) => lines.First(line => line.StartsWith($"{key}: "))[(key.Length + 2)..];

        var id = Value("id");
        var packed = Directory.GetFiles(Path.Combine(SceneBrowser.MediaFolder, "stories"), $"{id}-*").Single();
        var bundle = Path.GetFileName(packed);
        Files.Write(Path.Combine(StaticStorage.StoryDownload.Bundles, bundle), File.ReadAllBytes(packed));
        foreach (var film in Directory.GetFiles(Path.Combine(SceneBrowser.MediaFolder, "videos"), $"story-{id}-*"))
            Files.Write(Path.Combine(StaticStorage.StoryDownload.Videos, $"story_{id}.mp4"), File.ReadAllBytes(film));

        var listed = ReadCourse().First(story => $"{story.Id}" == id);
        var cover = Path.Combine(SceneBrowser.MediaFolder, "thumbs", Path.GetFileName(listed.Thumb!));
        return new DataStory
        {
            Id = id,
            StoryId = id,
            Title = Value("title"),
            Level = Enum.Parse<StoryLevel>(Value("level")),
            WrittenBy = Value("written by"),
            IllustratedBy = Value("drawn by"),
            BundleFileName = bundle,
            ThumbnailImage = Sprite.Decode(File.ReadAllBytes(cover)),
            TitleAudioPath = listed.StoryInfo!.Audio!,
            TitleSyncData = WordSyncParser.ParseTitleSyncData(listed.StoryInfo.SyncData),
        };
    }

    static IEnumerable<StoryDto> ReadCourse() =>
        from file in Directory.GetFiles(Path.Combine(SceneBrowser.MediaFolder, "courses"), "*.bundle")
        let text = AssetContainer.Open(file)!.Load<TextAsset>("stories.json")!.Text
        from story in JsonConvert.DeserializeObject<StoryCollectionDto>(text)!.List!
        select story;
}

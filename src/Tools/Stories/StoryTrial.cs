using Pivran.Config;
using Pivran.Course;
using Pivran.Data;
using Pivran.Data.Models.ORM;
using Pivran.Game.SyncSystem.Core;
using Pivran.Manager.Home.Story;
using Pivran.Manager.Story.Shared;
using Pivran.Service.Helper;
using Pivran.User;
using PivranBase.Observer;

namespace Pivran.Tools;

/// <summary>Stands around a reader as the app would: hands it a story of the packed library, and says when the book closes.</summary>
sealed class StoryTrial(BaseStoryController reader, DataStory story, StoryMode mode, Action over)
    : Component, EventListener<ButtonChannel>
{
    const int UsualThreshold = 70;

    /// <summary>The folder under library/stories that each reader opens.</summary>
    static readonly Dictionary<string, string> Samples = new()
    {
        ["StaticStoryScreenCanvas"] = "zur-goes-to-the-moon",
        ["IconStoryScreenCanvas"] = "zurs-picnic",
    };

    /// <summary>Puts the reader's sample where a download would leave it.</summary>
    public static StoryTrial Of(BaseStoryController reader, StoryMode mode, Action over)
    {
        var lines = File.ReadAllLines(
            Path.Combine(SourceFolder.OfRepository()!, "../library/stories", Samples[reader.Owner.Name], "story.txt"));
        string Value(string key) => lines.First(line => line.StartsWith($"{key}: "))[(key.Length + 2)..];

        var id = Value("id");
        var packed = Directory.GetFiles(Path.Combine(SceneBrowser.MediaFolder, "stories"), $"{id}-*").Single();
        var bundle = Path.GetFileName(packed);
        Files.Write(Path.Combine(StaticStorage.StoryDownload.Bundles, bundle), File.ReadAllBytes(packed));
        return new StoryTrial(reader,
            new DataStory { Id = id, StoryId = id, Title = Value("title"), WrittenBy = Value("written by"), BundleFileName = bundle },
            mode, over);
    }

    public void OnMMEvent(ButtonChannel eventType)
    {
        if (eventType.TypeOfButton == TypeButton.StoryCloseBook) over();
    }

    protected override void OnStart()
    {
        BrowserServices.Start();
        UserData.Profile.Id = 1;
        foreach (var table in ContentTables.All) DatabaseHelper.Instance.SQLManager.CreateTable(table);
        SyncHelper.Instance.Initialize();
        StoryConfig.SetCompleteStoryPercentageThreshold(UsualThreshold);

        this.ObserverStartListening();
        reader.OnShow(new StoryLearningScreenData { StoryData = story, Mode = mode, TypePlayStory = TYPE_PLAY_STORY.STORY_MAIN });
    }

    protected override void OnDestroy()
    {
        this.ObserverStopListening();
        AssetBundleHelper.Instance.UnloadAllBundles();
    }
}

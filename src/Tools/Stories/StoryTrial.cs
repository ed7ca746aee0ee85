using Pivran.Config;
using Pivran.Course;
using Pivran.Manager.Home.Story;
using Pivran.Manager.Story.Shared;
using PivranBase.Observer;

namespace Pivran.Tools;

/// <summary>Stands around a reader as the app would: hands it a story of the library, and says when the book closes.</summary>
sealed class StoryTrial(BaseStoryController reader, DataStory story, StoryMode mode, Action over)
    : Component, EventListener<ButtonChannel>
{
    const int UsualThreshold = 70;

    /// <summary>The folder under library/stories that each reader opens.</summary>
    static readonly Dictionary<string, string> Samples = new()
    {
        ["StaticStoryScreenCanvas"] = "zur-goes-to-the-moon",
        ["IconStoryScreenCanvas"] = "zurs-picnic",
        ["VideoStoryScreenCanvas"] = "a-cake-for-ellise",
        ["AnimationStoryScreenCanvas"] = "apples-for-a-pie",
        ["AnimationSpineStoryScreenCanvas"] = "where-is-pip",
        ["AIStoryScreenCanvas"] = "come-home-little-chick",
    };

    public static StoryTrial Of(BaseStoryController reader, StoryMode mode, Action over) =>
        new(reader, SampleStory.Install(Samples[reader.Owner.Name]), mode, over);

    public void OnMMEvent(ButtonChannel eventType)
    {
        if (eventType.TypeOfButton == TypeButton.StoryCloseBook) over();
    }

    protected override void OnStart()
    {
        BrowserServices.StartWithProgress();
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

using Pivran.Config;
using Pivran.Course;
using Pivran.Data.Models.ORM;
using Pivran.Manager.Home.Story;
using Pivran.Manager.Story.Shared;
using Pivran.Service.Helper;
using PivranBase.Observer;

namespace Pivran.Tools;

/// <summary>
/// Stands around a detail screen as the app would. The first download fails and the second arrives; every task that is opened
/// comes back done.
/// </summary>
sealed class DetailTrial : Component, EventListener<ButtonChannel>
{
    const float DownloadSeconds = 1.5f, FailsAt = 0.6f, SecondsInTask = 0.6f;

    [Scene] bool hasJourney;

    readonly HashSet<StoryMode> done = [];
    BaseStoryDetailScreenController screen;
    DataStory story;
    bool hasFailedOnce;

    public void OnMMEvent(ButtonChannel eventType)
    {
        if (eventType.TypeOfButton == TypeButton.BackToStoryFromDetail)
            World.Find<SceneBrowser>()?.ShowList();
        else if (eventType.Data is StoryDownloadData)
            Download().Forget();
        else if (eventType.Data is StoryFunctionData request)
            Visit(request.Mode).Forget();
    }

    protected override void OnStart() => Begin().Forget();

    protected override void OnDestroy()
    {
        this.ObserverStopListening();
        AssetBundleHelper.Instance.UnloadAllBundles();
    }

    async Task Begin()
    {
        screen = World.Find<BaseStoryDetailScreenController>()
            ?? (await Catalogue.Create("StoryDetailScreenCanvas", Owner)).Require<BaseStoryDetailScreenController>();
        BrowserServices.StartWithProgress();
        story = SampleStory.Install(screen is AIStoryDetailScreenController ? "come-home-little-chick" : "the-flying-hat");
        var id = int.Parse(story.Id);
        if (DataRepositoryHelper.Instance.GetActivitiesByStoryId(id).activities.Count == 0)
            DatabaseHelper.Instance.SQLManager.Insert(new StoryActivity { activityId = 1, lessonId = id });

        StoryConfig.SetStoryNewTransection(hasJourney);
        story.IsDownloaded = hasJourney;
        this.ObserverStartListening();
        Show(new StoryDetailScreenData { StoryData = story });
    }

    async Task Download()
    {
        var button = screen.DownloadButton;
        await Tweens.Number(0, hasFailedOnce ? 1 : FailsAt, DownloadSeconds, button.UpdateDownloadProgress).Await(DestroyToken);
        if (hasFailedOnce)
            button.SetState(DownloadButtonState.Downloaded);
        else
            button.ShowDownloadFailed();
        hasFailedOnce = true;
        GiveProgress();
    }

    async Task Visit(StoryMode mode)
    {
        screen.OnHide();
        screen.Owner.SetActive(false);
        await Wait.Seconds(SecondsInTask, DestroyToken);

        var winsCup = done.Add(mode is StoryMode.Reading or StoryMode.Playing ? mode : StoryMode.Speaking)
            && done.Count == (screen is AIStoryDetailScreenController ? 1 : StoryCup.CanSpeak ? 3 : 2);
        Show(new StoryDetailScreenData { IsReturningFromStory = true, StoryEndData = new StoryEndData { ShowCup = winsCup } });
    }

    void Show(StoryDetailScreenData data)
    {
        data.TypePlayStory = TYPE_PLAY_STORY.STORY_MAIN;
        screen.Owner.SetActive(true);
        screen.OnShow(data);
        GiveProgress();

        // No server hands out covers here.
        foreach (var cover in screen.Owner.SelfAndDescendants().Where(part => part.Name == "ThumbnailImage"))
            cover.Require<Image>().Sprite = story.ThumbnailImage;
    }

    void GiveProgress() => screen.SetUserStoryProgression(
        done.Contains(StoryMode.Reading), done.Contains(StoryMode.Playing), done.Contains(StoryMode.Speaking));
}

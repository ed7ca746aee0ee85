using Pivran.Config;
using Pivran.Course;
using Pivran.Manager.Home.Story;
using Pivran.Manager.Story.Shared;
using Pivran.Support;
using Pivran.Tracking;
using PivranBase.Observer;

namespace Pivran.Manager.Story.AIStory;

/// <summary>A test screen that plays any pages in the real book, and records nothing. Its story never ends.</summary>
public sealed class AIStoryReadingScreenController : ScreenServiceController
{
    AIStoryBookController bookController;
    ControlMenu controlMenu;
    DataStory? currentStory;
    AIStoryReadingController? readingController;

    public override string ScreenKey => "tarnel_screen_ai_story_reading";

    /// <summary>Takes the place of the real controller on a reader that has not woken yet.</summary>
    public static AIStoryReadingScreenController TakeOver(SceneObject reader)
    {
        reader.Require<AIStoryController>().RemoveNow();
        return reader.Add<AIStoryReadingScreenController>();
    }

    /// <param name="story">Gives only the title, and what is shared.</param>
    public Task StartReadingStory(DataStory story, IAIStoryContentDataProvider provider)
    {
        currentStory = story;
        controlMenu.SetData(story.Title, "");
        readingController = new AIStoryReadingController(bookController);
        var assembler = new AIStoryAssembler(Owner.Require<ActivityPoolManager>(), bookController);
        return bookController.LoadStory(provider, assembler, readingController);
    }

    protected override void OnWake()
    {
        bookController = Owner.GetInChildren<AIStoryBookController>(includeInactive: true)!;
        controlMenu = Owner.GetInChildren<ControlMenu>(includeInactive: true)!;
        Owner.Find("MenuButton")!.Require<TrackableButton>().OnClick += controlMenu.Show;
        controlMenu.OnAutoFlipToggled += isEnabled => readingController?.SetAutoFlip(isEnabled);
        controlMenu.OnPauseClicked += () => readingController?.Pause();
        controlMenu.OnResumeClicked += () => readingController?.Resume();
        controlMenu.OnReplayClicked += () => HandleReplayClicked().Forget();
        controlMenu.OnShareClicked += HandleShareClicked;
    }

    async Task HandleReplayClicked()
    {
        if (readingController is not null) await readingController.RequestReplay();
        controlMenu.Hide();
    }

    void HandleShareClicked()
    {
        if (currentStory is not { } story) return;
        var cover = CourseInstallConfig.StoryThumbBaseURL + story.ThumbnailUrl;
        var shared = new ShareStoryData { Id = story.Id, Title = story.Title, UrlImage = cover };
        ObserverManager.TriggerEvent(new ButtonChannel(TypeButton.ButtonShare, shared));
    }
}

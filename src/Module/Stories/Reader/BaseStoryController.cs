using Pivran.Config;
using Pivran.Course;
using Pivran.Game.Helper;
using Pivran.Manager.Home.Story;
using Pivran.Support;
using Pivran.Tracking;
using PivranBase.Observer;

namespace Pivran.Manager.Story.Shared;

/// <summary>
/// The screen of every story player: its menu, what counts as heard, and the ways in which a story ends. It never navigates;
/// it raises <c>StoryCloseBook</c> once, and the state that opened it does the rest.
/// </summary>
public abstract partial class BaseStoryController : ScreenServiceController<StoryLearningScreenData>, INeedsFullFrameRate
{
    static readonly TaggedLog log = new("[BaseStoryController]");

    [Scene] protected Canvas canvas;
    [Scene] protected TrackableButton menuButton;
    [Scene] protected ControlMenu? controlMenu;
    [Scene] protected SceneObject? speakingMenu;
    [Scene] protected SpeakingInteractionController? speakingInteractionController;
    [Scene] protected StoryScreenRecorder? storyScreenRecorder;

    protected IBookModeController? currentModeController;
    protected DataStory? currentStory;
    protected TYPE_PLAY_STORY typePlayStory = TYPE_PLAY_STORY.STORY_MAIN;
    protected StoryMode activeMode;

    /// <summary>Stores what is finished. Left out by whoever shows the reader alone.</summary>
    StoryAttempt? givenAttempt;
    StoryAttempt attempt;

    /// <summary>With the name of the step that failed.</summary>
    public event Action<string>? OnStoryLoadFailed;

    public override string ScreenKey => "tarnel_screen_story_learning";

    /// <summary>The screen and the child's voice are recorded, and the film is saved at the end.</summary>
    protected bool IsFilmed => activeMode is StoryMode.SpeakingWithNarration or StoryMode.SpeakingWithoutNarration;

    /// <summary>Loads the story into the book and calls back once it is on screen; else reports the step that failed.</summary>
    public abstract Task StartStory(DataStory storyToRead, StoryMode mode, TYPE_PLAY_STORY typePlayStory, Action? callback);

    public abstract bool IsAtLastPage();

    public abstract int GetCurrentPageIndex();

    /// <summary>The story's page count.</summary>
    public abstract int GetGetTotalPage();

    public override void OnHide()
    {
        // The host or the closing window takes the child out of the open book.
        if (phase != Phase.Closed && attempt is { IsRunning: true }) EndAttempt(CreateStoryEndData(showCup: false));
        StopAllSounds();
        DismissPopups();
    }

    protected override void OnShow(StoryLearningScreenData data)
    {
        givenAttempt = data.Attempt;
        StartOrReport(data).Forget();
    }

    protected override void OnWake() => Initialize();

    protected override void OnEnable() => UseMode(currentModeController);

    protected override void OnDisable() => currentModeController?.OnReadingCompleted -= HandleReadingComplete;

    protected override void OnDestroy() => DismissPopups();

    protected virtual void Initialize()
    {
        canvas.Camera = Camera.Main;
        menuButton.OnClick += OnMenuButtonClicked;
        speakingInteractionController?.OnScoreReceived += _ => CheckSpeakingAfterScore().Forget();
        if (controlMenu is null) return;
        controlMenu.OnAutoFlipToggled += HandleAutoFlipToggled;
        controlMenu.OnEndClicked += HandleEndButtonClicked;
        controlMenu.OnReplayClicked += HandleReplayClicked;
        controlMenu.OnPauseClicked += HandlePauseClicked;
        controlMenu.OnResumeClicked += HandleResumeClicked;
        controlMenu.OnShareClicked += HandleShareClicked;
    }

    /// <summary>What every <see cref="StartStory"/> begins with.</summary>
    protected void BeginVisit(DataStory story, StoryMode mode, TYPE_PLAY_STORY playType)
    {
        typePlayStory = playType;
        currentStory = story;
        activeMode = mode;
        attempt = givenAttempt ?? new(story, mode, playType);
        previousPageIndex = NoPage;
        couldNotFilm = false;
        SetPhase(Phase.Open);
        controlMenu?.SetData(story.Title, story.WrittenBy);
    }

    /// <summary>Makes a mode controller the current one, and listens for the end of its reading.</summary>
    protected void UseMode(IBookModeController? controller)
    {
        currentModeController?.OnReadingCompleted -= HandleReadingComplete;
        currentModeController = controller;
        currentModeController?.OnReadingCompleted += HandleReadingComplete;
    }

    /// <summary>The story is on screen, and what the child does with it counts.</summary>
    protected void BeginAttempt() => attempt.Begin(GetGetTotalPage());

    protected void NotifyStoryLoadFailed(string failedStep)
    {
        phase = Phase.Closed;
        log.Error($"Story load failed at step: {failedStep}");
        OnStoryLoadFailed?.Invoke(failedStep);
    }

    protected void StartScreenRecording(bool includeMic)
    {
        storyScreenRecorder?.StartRecording(includeMic);
        couldNotFilm = storyScreenRecorder is { IsRecording: false };
    }

    /// <summary>The path of the saved film, or none.</summary>
    protected string? StopScreenRecordingAndSaveIfAny() => storyScreenRecorder?.StopAndSave(LessonId);

    protected abstract void HandleAutoFlipToggled(bool isEnabled);

    protected virtual void OnMenuButtonClicked() => controlMenu?.Show();

    protected virtual void HandlePauseClicked() => currentModeController?.Pause();

    protected virtual void HandleResumeClicked() => currentModeController?.Resume();

    protected virtual void HandleShareClicked()
    {
        if (currentStory is not { ThumbnailUrl: var cover }) return;
        ObserverManager.TriggerEvent(new ButtonChannel(TypeButton.ButtonShare, new ShareStoryData
        {
            Id = currentStory.Id,
            Title = currentStory.Title,
            UrlImage = ImageHelper.IsFullUrl(cover) ? cover : CourseInstallConfig.StoryThumbBaseURL + cover,
        }));
    }

    protected virtual void HandleReplayClicked() => ReplayFromMenu().Forget();

    protected virtual void OnReplayRequested() => previousPageIndex = NoPage;

    static void StopAllSounds() => ObserverManager.TriggerEvent(new SoundChannel(SoundChannel.STOP_ALL_SOUND_BY_DESTROY));

    /// <summary>Whatever goes wrong, the opener hears of it: it is waiting behind the transition view.</summary>
    async Task StartOrReport(StoryLearningScreenData data)
    {
        try
        {
            var story = data.StoryData ?? throw new InvalidOperationException("The reader was shown without a story.");
            await StartStory(story, data.Mode, data.TypePlayStory, data.OnShowCompleted);
        }
        catch (Exception failure) when (!IsDestroyed)
        {
            Log.Exception(failure);
            NotifyStoryLoadFailed("start_story");
        }
    }

    async Task ReplayFromMenu()
    {
        if (currentModeController is not null) await currentModeController.RequestReplay();
        previousPageIndex = NoPage;
        controlMenu?.Hide();
    }
}

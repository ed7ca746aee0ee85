using Pivran.Config;
using Pivran.Course;
using Pivran.Game.Helper;
using Pivran.Manager.Home.Story;
using Pivran.Manager.Story.AIStory;
using PivranBase.Observer;

namespace Pivran.Manager.Story.Shared;

/// <summary>The detail screen of AI stories. Reading is their only task, and Zur greets the child.</summary>
public sealed class AIStoryDetailScreenController : BaseStoryDetailScreenController
{
    const float SilentTalkSeconds = 2;
    const string Tag = "[AIStoryDetailScreenController]";

    [Scene] ReadButton readButton, afterFinishedReadingReadButton;
    [Scene] ZurController zurController, afterFinishedReadingZurController;
    [Scene] ZurActivityAnimator zurAnimator;

    /// <summary>For a story that brings no states of its own.</summary>
    [Scene] TextAsset animationJson, afterFinishedReadingAnimation;

    [Scene] StoryWidget afterFinishedReadingStoryWidget;
    [Scene] SceneObject normalStateUI, afterFinishedReadingStateUI;

    AIStoryDetailDataProvider? dataProvider;
    SkeletonData? ownSkeleton;

    /// <summary>Sets up the present state.</summary>
    ActivityVisit? setUp;

    bool IsCupShown => currentState == StoryDetailScreenState.ShowCup;

    public override void OpenStoryReadingScreen() => OpenIfPermitted().Forget();

    protected override void OnWake()
    {
        base.OnWake();
        ownSkeleton = zurController.SkeletonGraphic.Data;
        readButton.SetOnClickedCallback(OpenStoryReadingScreen);
        afterFinishedReadingReadButton.SetOnClickedCallback(OpenStoryReadingScreen);
    }

    protected override void OnDisable()
    {
        setUp?.End();
        ObserverManager.TriggerEvent(new SoundChannel(SoundChannel.STOP_ALL_SOUND_BY_DESTROY));
        zurAnimator.SetVisible(false);
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        setUp?.End();
        dataProvider?.UnloadBundle();
    }

    protected override void UpdateActivitiesButtons() => (IsCupShown ? afterFinishedReadingReadButton : readButton)
        .SetState(isListeningCompleted ? ReadButtonState.Completed : ReadButtonState.ReadyToPlay);

    protected override void UpdateStoryDisplay(DataStory story)
    {
        base.UpdateStoryDisplay(story);
        afterFinishedReadingStoryWidget.Setup(story);
    }

    protected override void UpdateUIForCurrentState()
    {
        base.UpdateUIForCurrentState();
        setUp?.End();
        setUp = new ActivityVisit(zurAnimator);
        var isDownloaded = currentState == StoryDetailScreenState.DataIsDownloaded;
        var isToBeDownloaded = currentState == StoryDetailScreenState.DataIsNotDownloaded;
        normalStateUI.SetActive(isDownloaded || isToBeDownloaded);
        afterFinishedReadingStateUI.SetActive(IsCupShown);
        readButton.Owner.SetActive(isDownloaded);
        DownloadButton.Owner.SetActive(isToBeDownloaded);
        zurAnimator.Setup(IsCupShown ? afterFinishedReadingZurController : zurController);
        zurAnimator.SetVisible(false);

        if (isToBeDownloaded) DownloadButton.SetState(DownloadButtonState.ReadyToDownload);
        else if (isDownloaded) SetupNormalStateAsync(setUp).Forget();
        else if (IsCupShown) SetupShowCupStateAsync(setUp).Forget();
    }

    async Task SetupNormalStateAsync(ActivityVisit visit)
    {
        await LoadActivityDataAsync(visit.Token);
        await DressZur(dataProvider?.Intro, animationJson, visit.Token);
        await visit.Until(done => zurAnimator.Initialize(ZurAnimationState.Intro, done));
        if (isReturningFromStory)
        {
            if (dataProvider?.Endgame.AudioClip is { } farewell) PlayAudioHelper.PlayAudio(farewell);
            visit.Show(ZurAnimationState.Idle);
        }
        else
        {
            await PlayAudioAndAnimationAsync(visit);
        }

        readButton.StartPulseEffect();
    }

    async Task PlayAudioAndAnimationAsync(ActivityVisit visit)
    {
        visit.Show(ZurAnimationState.Play);
        await (dataProvider?.Intro.AudioClip is { } greeting ? visit.Hear(greeting) : visit.Rest(SilentTalkSeconds));
        await visit.Until(visit.StopTalking);
    }

    async Task SetupShowCupStateAsync(ActivityVisit visit)
    {
        StartShowCupNavigationDelay();

        // Anew, since leaving the reader has closed the bundle.
        await LoadActivityDataAsync(visit.Token);
        await DressZur(dataProvider?.Endgame, afterFinishedReadingAnimation, visit.Token);
        zurAnimator.Initialize(ZurAnimationState.Intro, () => visit.Show(ZurAnimationState.Idle));
    }

    void InitializeDataProvider() =>
        dataProvider = Files.TryWithin(StaticStorage.StoryDownload.Bundles, currentStoryData?.BundleFileName ?? "", out var path)
            ? new AIStoryDetailDataProvider(path)
            : null;

    async Task LoadActivityDataAsync(CancellationToken cancel)
    {
        InitializeDataProvider();
        if (dataProvider is null || !await dataProvider.LoadActivitiesAsync(cancel))
            Log.Error($"{Tag} Failed to load activities data");
    }

    /// <summary>Gives the animator's view the story's skeleton and states, or else the screen's own.</summary>
    async Task DressZur(MascotScene? scene, TextAsset ownStates, CancellationToken cancel)
    {
        var skeleton = scene is { Animation.link_asset: var path } ? await LoadSpineAnimationAsync(path, cancel) : null;
        cancel.ThrowIfCancellationRequested();
        zurAnimator.ZurController!.SkeletonGraphic.Data = skeleton ?? ownSkeleton;
        zurAnimator.LoadAnimationData(skeleton is null ? ownStates : scene!.ConfigJson);
    }

    async Task<SkeletonData?> LoadSpineAnimationAsync(string? assetPath, CancellationToken cancel)
    {
        var skeleton = await dataProvider!.LoadByPartialPath<SkeletonData>(assetPath, cancel);
        if (skeleton is null) Log.Error($"{Tag} Failed to load skeleton data from path: {assetPath}");
        return skeleton;
    }

    /// <summary>The reader records the child.</summary>
    async Task OpenIfPermitted()
    {
        OnNavigationButtonClicked();
        if (!await CheckRecordingPermissionAsync())
            Log.Info("Recording permission not granted. Story reading screen will not open.");
        else if (IsLive && currentStoryData is { } story)
            ObserverManager.TriggerEvent(new ButtonChannel(
                TypeButton.StoryButtonFunction, new StoryFunctionData(story, StoryMode.Reading, TYPE_PLAY_STORY.STORY_MAIN)));
    }
}

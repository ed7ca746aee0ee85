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
    static readonly TaggedLog log = new("[AIStoryDetailScreenController]");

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

    public override void OpenStoryReadingScreen() => AskAndOpen().Forget();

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
        SetStateAsync(currentState).Forget();
    }

    async Task SetStateAsync(StoryDetailScreenState state)
    {
        setUp?.End();
        var visit = setUp = new ActivityVisit(zurAnimator);
        normalStateUI.SetActive(state is StoryDetailScreenState.DataIsNotDownloaded or StoryDetailScreenState.DataIsDownloaded);
        afterFinishedReadingStateUI.SetActive(state == StoryDetailScreenState.ShowCup);
        readButton.Owner.SetActive(state == StoryDetailScreenState.DataIsDownloaded);
        DownloadButton.Owner.SetActive(state == StoryDetailScreenState.DataIsNotDownloaded);
        try
        {
            await (state switch
            {
                StoryDetailScreenState.DataIsNotDownloaded => SetupDataNotDownloadedStateAsync(),
                StoryDetailScreenState.DataIsDownloaded => SetupNormalStateAsync(visit),
                StoryDetailScreenState.ShowCup => SetupShowCupStateAsync(visit),
                _ => Task.CompletedTask,
            });
        }
        catch (OperationCanceledException)
        {
            Log.Info("AIStoryDetailScreen state change was cancelled.");
        }
    }

    Task SetupDataNotDownloadedStateAsync()
    {
        DownloadButton.SetState(DownloadButtonState.ReadyToDownload);
        UseMascot(zurController);
        return Task.CompletedTask;
    }

    async Task SetupNormalStateAsync(ActivityVisit visit)
    {
        UseMascot(zurController);
        var provider = await LoadActivityDataAsync(visit.Token);
        var animation = await provider.GetIntroAnimationDataAsync(visit.Token);
        var states = await provider.GetIntroConfigJsonAsync(visit.Token);
        await DressZur(animation, states, animationJson, visit.Token);
        await visit.Until(done => zurAnimator.Initialize(ZurAnimationState.Intro, done));
        if (isReturningFromStory)
        {
            if (await provider.GetEndgameAudioClipAsync(visit.Token) is { } farewell) PlayAudioHelper.PlayAudio(farewell);
            visit.Show(ZurAnimationState.Idle);
        }
        else
        {
            await PlayAudioAndAnimationAsync(await provider.GetIntroAudioClipAsync(visit.Token), visit);
        }

        readButton.StartPulseEffect();
    }

    static async Task PlayAudioAndAnimationAsync(AudioClip? greeting, ActivityVisit visit)
    {
        visit.Show(ZurAnimationState.Play);
        await (greeting is null ? visit.Rest(SilentTalkSeconds) : visit.Hear(greeting));
        await visit.Until(visit.StopTalking);
    }

    /// <summary>Whatever becomes of Zur, the child sees the cup and goes back.</summary>
    async Task SetupShowCupStateAsync(ActivityVisit visit)
    {
        StartShowCupNavigationDelay();
        UseMascot(afterFinishedReadingZurController);
        try
        {
            // The data is loaded again, since leaving the reader has closed the bundle.
            var provider = await LoadActivityDataAsync(visit.Token);
            var animation = await provider.GetEndgameAnimationDataAsync(visit.Token);
            var states = await provider.GetEndgameConfigJsonAsync(visit.Token);
            await DressZur(animation, states, afterFinishedReadingAnimation, visit.Token);
            zurAnimator.Initialize(ZurAnimationState.Intro, () => visit.Show(ZurAnimationState.Idle));
        }
        catch (Exception failure) when (failure is not OperationCanceledException)
        {
            log.Error($"Error setting up finished reading state: {failure.Message}\n{failure.StackTrace}");
        }
    }

    void UseMascot(ZurController mascot)
    {
        zurAnimator.Setup(mascot);
        zurAnimator.SetVisible(false);
    }

    /// <summary>The bundle's name comes from the server. One that leads out of the folder opens nothing.</summary>
    AIStoryDetailDataProvider InitializeDataProvider()
    {
        Files.TryWithin(StaticStorage.StoryDownload.Bundles, currentStoryData?.BundleFileName ?? "", out var path);
        return dataProvider = new AIStoryDetailDataProvider(path ?? "");
    }

    async Task<AIStoryDetailDataProvider> LoadActivityDataAsync(CancellationToken cancel)
    {
        var provider = InitializeDataProvider();
        if (!await provider.LoadActivitiesAsync(cancel)) log.Error("Failed to load activities data");
        return provider;
    }

    /// <summary>Gives the animator's view the story's skeleton and states, or else the screen's own.</summary>
    async Task DressZur(AnimationData? animation, TextAsset? states, TextAsset ownStates, CancellationToken cancel)
    {
        var skeleton = animation is null || states is null ? null : await LoadSpineAnimationAsync(animation.link_asset, cancel);
        cancel.ThrowIfCancellationRequested();
        zurAnimator.ZurController!.SkeletonGraphic.Data = skeleton ?? ownSkeleton;
        zurAnimator.LoadAnimationData(skeleton is null ? ownStates : states);
    }

    async Task<SkeletonData?> LoadSpineAnimationAsync(string? assetPath, CancellationToken cancel)
    {
        var skeleton = await dataProvider!.LoadByPartialPath<SkeletonData>(assetPath, cancel);
        if (skeleton is null) log.Error($"Failed to load skeleton data from path: {assetPath}");
        return skeleton;
    }

    /// <summary>The reader records the child, so the microphone is asked for first.</summary>
    async Task AskAndOpen()
    {
        OnNavigationButtonClicked();
        if (await CheckRecordingPermissionAsync(goOnUnheard: Open))
            Open();
    }

    void Open()
    {
        if (IsLive && currentStoryData is { } story)
            ObserverManager.TriggerEvent(new ButtonChannel(
                TypeButton.StoryButtonFunction, new StoryFunctionData(story, StoryMode.Reading, TYPE_PLAY_STORY.STORY_MAIN)));
    }
}

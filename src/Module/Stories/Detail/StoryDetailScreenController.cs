using Pivran.Config;
using Pivran.Course;
using Pivran.Manager.Home;
using Pivran.Manager.Home.Story;
using PivranBase.Observer;

namespace Pivran.Manager.Story.Shared;

/// <summary>
/// The detail screen of every story but the AI ones. It offers three tasks, read, play and speak: as plain buttons, or as the
/// journey of <see cref="StoryTransectionController"/>, which covers them.
/// </summary>
public sealed partial class StoryDetailScreenController : BaseStoryDetailScreenController
{
    /// <summary>Points at the read button of an unread story.</summary>
    [Scene] SceneObject rightArrow;

    [Scene] LayoutOptimizer actionButtonsLayoutOptimizer;
    [Scene] ReadButton readButton, showCupReadButton;
    [Scene] AudioRecordButton audioRecordButton, showCupAudioRecordButton;
    [Scene] PlayGameButton playGameButton, showCupPlayGameButton;
    [Scene] StoryWidget showCupStoryWidget;
    [Scene] SceneObject normalStateUI, showCupStateUI;

    /// <summary>Lies outside both views, since it stays when the cup's view takes the place of the normal one.</summary>
    [Scene] SceneObject panelNewTransection;

    [Scene] StoryWidget journeyStoryWidget;
    [Scene] Text journeyTitle;

    Vector2 originalAudioButtonPosition, originalShowCupAudioButtonPosition;

    public bool HasActivities { get; private set; } = true;

    /// <summary>The child has just won the cup.</summary>
    public bool IsCupShown => currentState == StoryDetailScreenState.ShowCup;

    bool IsDownloadedShown => currentState == StoryDetailScreenState.DataIsDownloaded;

    public bool GetIsListeningCompleted() => isListeningCompleted;

    public bool GetIsPracticingCompleted() => isPracticingCompleted;

    public bool GetIsSpeakingCompleted() => isSpeakingCompleted;

    public override void OpenStoryReadingScreen()
    {
        OnNavigationButtonClicked();
        RequestStoryScreen(StoryMode.Reading);
    }

    public void OpenGameScreen()
    {
        OnNavigationButtonClicked();
        RequestStoryScreen(StoryMode.Playing);
    }

    public void OpenReading() => OpenStoryReadingScreen();

    public void OpenPlayGame() => OpenGameScreen();

    public void OpenSpeaking() => OpenSpeakingModeSelectionNormal();

    public void ClickBtnHome() => OnHomeButtonClicked();

    /// <summary>An answer that arrives when the child has left the screen opens nothing.</summary>
    public void RequestStoryScreen(StoryMode mode)
    {
        if (IsLive && currentStoryData is { } story)
            ObserverManager.TriggerEvent(new ButtonChannel(
                TypeButton.StoryButtonFunction, new StoryFunctionData(story, mode, TYPE_PLAY_STORY.STORY_MAIN)));
    }

    protected override void OnWake()
    {
        base.OnWake();
        readButton.SetOnClickedCallback(OpenStoryReadingScreen);
        showCupReadButton.SetOnClickedCallback(OpenStoryReadingScreen);
        playGameButton.SetOnClickedCallback(OpenGameScreen);
        showCupPlayGameButton.SetOnClickedCallback(OpenGameScreen);
        audioRecordButton.SetOnClickedCallback(OpenSpeakingModeSelectionPopup);
        showCupAudioRecordButton.SetOnClickedCallback(OpenSpeakingModeSelectionPopup);
        originalAudioButtonPosition = audioRecordButton.Owner.AnchoredPosition;
        originalShowCupAudioButtonPosition = showCupAudioRecordButton.Owner.AnchoredPosition;
    }

    protected override void UpdateStoryDisplay(DataStory story)
    {
        base.UpdateStoryDisplay(story);
        journeyStoryWidget.Setup(story);
        journeyTitle.Value = story.GetDisplayTitle();
    }

    protected override void UpdateUIForCurrentState()
    {
        base.UpdateUIForCurrentState();
        normalStateUI.SetActive(!IsCupShown);
        showCupStateUI.SetActive(IsCupShown);
        if (IsCupShown)
            SetupShowCupStateUI();
        else
            SetupNormalStateUI();
    }

    protected override void UpdateActivitiesButtons()
    {
        var (read, play, speak) = IsCupShown
            ? (showCupReadButton, showCupPlayGameButton, showCupAudioRecordButton)
            : (readButton, playGameButton, audioRecordButton);
        read.SetState(isListeningCompleted ? ReadButtonState.Completed : ReadButtonState.ReadyToPlay);
        play.SetState(!isListeningCompleted ? PlayGameButtonState.Disabled
            : isPracticingCompleted ? PlayGameButtonState.Completed : PlayGameButtonState.ReadyToPlay);
        speak.SetState(!isListeningCompleted ? AudioRecordButtonState.Disabled
            : isSpeakingCompleted ? AudioRecordButtonState.Completed : AudioRecordButtonState.ReadyToPlay);

        if (!IsCupShown)
            rightArrow.SetActive(!isListeningCompleted && IsDownloadedShown && typePlayStory == TYPE_PLAY_STORY.STORY_MAIN);

        if (typePlayStory == TYPE_PLAY_STORY.STORY_IN_LESSON)
        {
            audioRecordButton.Owner.SetActive(false);
            playGameButton.Owner.SetActive(false);
        }

        if (isListeningCompleted)
            UpdateButtonPulseAnimations();
    }

    void SetupNormalStateUI()
    {
        var downloaded = IsDownloadedShown;
        DownloadButton.Owner.SetActive(!downloaded);
        if (!downloaded)
            DownloadButton.SetState(DownloadButtonState.ReadyToDownload);

        rightArrow.SetActive(downloaded);
        readButton.Owner.SetActive(downloaded);
        audioRecordButton.Owner.SetActive(downloaded);
        UpdateActionButtonsLayout(playGameButton, audioRecordButton, originalAudioButtonPosition);

        panelNewTransection.SetActive(downloaded && StoryConfig.StoryNewTransection);
        if (downloaded && !StoryConfig.StoryNewTransection)
            PlayTitleAudio();
    }

    void SetupShowCupStateUI()
    {
        if (currentStoryData != null)
            showCupStoryWidget.Setup(currentStoryData);
        UpdateActionButtonsLayout(showCupPlayGameButton, showCupAudioRecordButton, originalShowCupAudioButtonPosition);

        if (StoryConfig.StoryNewTransection)
            StartShowCupNavigationDelayABTest();
        else
            StartShowCupNavigationDelay();
    }

    /// <summary>A story without games has no play button, and its speak button moves to the middle of their row.</summary>
    void UpdateActionButtonsLayout(PlayGameButton play, AudioRecordButton speak, Vector2 speakPosition)
    {
        var hasActivities = false;
        if (int.TryParse(currentStoryData?.Id, out var id))
            hasActivities = HasActivities = CheckStoryHasActivities(id);
        else
            log.Error($"Could not parse story ID '{currentStoryData?.Id}' to an integer.");

        var showsPlay = hasActivities && (IsDownloadedShown || IsCupShown);
        play.Owner.SetActive(showsPlay);
        speak.Owner.AnchoredPosition = showsPlay ? speakPosition : Vector2.Zero;
        actionButtonsLayoutOptimizer.TriggerRebuild();
    }

    /// <summary>After reading, the child is drawn to the games first and then to speaking.</summary>
    void UpdateButtonPulseAnimations()
    {
        StopAllPulseEffects();
        if (IsCupShown)
            return;

        if (HasActivities && playGameButton.Owner.ActiveSelf && !isPracticingCompleted)
            playGameButton.StartPulseEffect();
        else if (!isSpeakingCompleted)
            audioRecordButton.StartPulseEffect();
    }

    void StopAllPulseEffects()
    {
        playGameButton.StopPulseEffect();
        audioRecordButton.StopPulseEffect();
    }
}

using Pivran.Course;
using Pivran.Localization.SmartString;
using Pivran.Tracking;
using PivranBase.Observer;

namespace Pivran.Manager.ReadingChallenge;

/// <summary>The way into the challenge from every home, with the count of opened gifts.</summary>
public sealed class ReadingChallengeButtonManager : Component, EventListener<TutoringIconVisibilityChannel>,
    EventListener<ProfileChangedEvent>
{
    [Scene] Button readingChallengeButton;
    [Scene] LocalizedSmartString readingChallengeText;
    [Scene] CanvasGroup readingChallengeButtonCanvasGroup;

    StateName currentStateName;
    bool shouldRefreshOnNextHome;

    /// <summary>Any home fills the label, for a boot need not end on the stories.</summary>
    public void OnMMEvent(TutoringIconVisibilityChannel icon)
    {
        currentStateName = icon.StateName;
        SetReadingChallengeButtonVisible(icon.Visible);
        if (!icon.Visible || !shouldRefreshOnNextHome)
            return;

        shouldRefreshOnNextHome = false;
        ReadingChallengeProgressService.ResetCachedProgress();
        ReadingChallengeProgressService.LoadProgress(null, forceRefresh: true);
    }

    public void OnMMEvent(ProfileChangedEvent change) => shouldRefreshOnNextHome = true;

    protected override void OnEnable()
    {
        readingChallengeButton.Clicked += OnReadingChallengeButtonClicked;
        this.ObserverStartListening<TutoringIconVisibilityChannel>();
        this.ObserverStartListening<ProfileChangedEvent>();
        ReadingChallengeProgressService.ProgressChanged += UpdateChallengeProgressLabel;
        shouldRefreshOnNextHome = true;
        UpdateChallengeProgressLabel(new());
        readingChallengeText.AddEventStringChanged();
    }

    protected override void OnDisable()
    {
        readingChallengeText.RemoveEventStringChanged();
        ReadingChallengeProgressService.ProgressChanged -= UpdateChallengeProgressLabel;
        this.ObserverStopListening<ProfileChangedEvent>();
        this.ObserverStopListening<TutoringIconVisibilityChannel>();
        readingChallengeButton.Clicked -= OnReadingChallengeButtonClicked;
    }

    static string GetSourceForCurrentState(StateName state) => state switch
    {
        StateName.HomeLesson => "home_screen_QZ_roadmap",
        StateName.HomeVideo or StateName.HomeVideoV2 => "home_screen_QZ_videos",
        StateName.HomeAudioBook => "home_screen_QZ_audiobooks",
        StateName.HomeSearch => "home_screen_QZ_search",
        StateName.HomeDownloaded => "home_screen_QZ_download",
        _ => "home_screen_QZ_stories",
    };

    void SetReadingChallengeButtonVisible(bool visible)
    {
        readingChallengeButtonCanvasGroup.Alpha = visible ? 1 : 0;
        readingChallengeButtonCanvasGroup.Interactable = readingChallengeButtonCanvasGroup.BlocksTouches = visible;
    }

    void UpdateChallengeProgressLabel(ChallengeProgress progress) =>
        readingChallengeText.SetArguments(progress.GiftLabelArguments());

    void OnReadingChallengeButtonClicked()
    {
        EventTrackingHelper.Instance.PushEventReadingChallengeClickIcon(GetSourceForCurrentState(currentStateName));
        var entry = new ReadingChallengeDependency { OriginState = currentStateName };
        ObserverManager.TriggerEvent(new StateChannel(StateName.ReadingChallenge, StateStatus.Start, entry));
    }
}

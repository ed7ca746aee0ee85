using Pivran.Config;
using Pivran.Course;
using Pivran.Service.Helper;
using Pivran.Support;
using Pivran.Support.NativeBridge;
using Pivran.Tracking;
using PivranBase.Observer;

namespace Pivran.Manager.Home.AIStories;

/// <summary>Plays the film that shows how a story is made, and leads on to making one.</summary>
public sealed partial class PopupAIGenStoryTutorialVideo : PopupBase, INeedsFullFrameRate
{
    public const string DATA_KEY_GO_TO_HOME_ON_FINISHED = "go_to_home_on_finished", DATA_KEY_SOURCE = "source";
    public const string SOURCE_TOOLTIP = "tooltip", SOURCE_HOME = "home_ai_gen_story";

    static readonly TaggedLog log = new("[PopupAIGenStoryTutorialVideo]");

    [Scene] VideoPlayer player;
    [Scene] SceneObject exploreButton, timeline, failureNotice;

    float _timeSpent;
    double _maxWatchedTime;
    bool _isStarted, _isFinished, _isClosed;

    public override string ScreenKey => "tarnel_popup_ai_gen_story_tutorial_video";

    string Source => GetData<string>(DATA_KEY_SOURCE) is [_, ..] source ? source : SOURCE_HOME;

    public override void DoIntro(Action? callback)
    {
        // Its close button lies where the button was that opens it.
        DoubleTapGuard.Raise();
        PauseMusic();

        // A window that gets the focus back resumes all sound, and the music would play under the film.
        AppVisibilityState.Shown += PauseMusic;
        player.Happened += OnVideoEvent;
        player.OpenFile(AIGenStoryConfig.TutorialVideoLocalPath ?? "");
        player.Play();
        base.DoIntro(callback);
    }

    public override void DoOutro(Action? callback)
    {
        ObserverManager.TriggerEvent(new SoundChannel(SoundChannel.RESUME_MUSIC));
        base.DoOutro(callback);
    }

    /// <summary>Only once: a second call would close the popup that comes next.</summary>
    public override void Close()
    {
        if (_isClosed)
            return;

        _isClosed = true;
        PopupComingSoonNotice.MarkTutorialVideoWatched(Source == SOURCE_TOOLTIP);
        var percent = player.Duration > 0 ? (int)Math.Clamp(Math.Round(_maxWatchedTime / player.Duration * 100), 0, 100) : 0;
        EventTrackingHelper.Instance.PushEventAIGenStoryTutorialVideo(
            Source, _isFinished, percent, _timeSpent, AIGenStoryConfig.IsComingSoon);
        base.Close();
        ObserverManager.TriggerEvent(new AIGenStoryTutorialVideoClosedChannel());
    }

    protected override void OnStart()
    {
        Device.KeepAwake = true;
        if (!AIGenStoryConfig.IsComingSoon)
            return;

        exploreButton.SetActive(false);
        timeline.OffsetMax = timeline.OffsetMax with { X = 0 };
    }

    protected override void OnFrame()
    {
        _timeSpent += Clock.Delta;
        if (player is { IsPlaying: true, IsReady: true, IsSeeking: false })
            _maxWatchedTime = Math.Max(_maxWatchedTime, player.Time);
        UpdateControls();
        UpdateAudioFading();
    }

    protected override void OnDestroy() => AppVisibilityState.Shown -= PauseMusic;

    static void PauseMusic() => ObserverManager.TriggerEvent(new SoundChannel(SoundChannel.PAUSE_MUSIC));

    static void GoToMyStories()
    {
        AIGenStoryHomeEntry.SetNextSource("tooltip_video");
        ObserverManager.TriggerEvent(new ButtonChannel(TypeButton.GotoHome, TypeHome.AIGenStoryHome));
    }

    void OnVideoEvent(VideoEvent what)
    {
        switch (what)
        {
            case VideoEvent.Error:
                DebugPivran.LogError(() => $"Video Error: {player.Error}");
                failureNotice.SetActive(true);
                break;
            case VideoEvent.Started:
                _isStarted = true;
                break;
            case VideoEvent.Finished when !_isClosed:
                _isFinished = true;
                _maxWatchedTime = player.Duration;
                DebugPivran.Log(() => $"Video Finished Playing: _maxWatchedTime: {_maxWatchedTime}");
                Close();
                if (GetData<bool>(DATA_KEY_GO_TO_HOME_ON_FINISHED))
                    GoToMyStories();
                break;
        }
    }

    void OnExploreButtonPressed()
    {
        log.Info("OnExploreButtonPressed");
        Close();
        if (PopupAIGenStoryQuotaReached.TryShow())
            return;

        if (!AIGenStoryCreationStatusCache.IsQuotaExhausted())
            NativeBridgeHelper.Instance.OpenCreateAIStory();
        else if (Source != SOURCE_HOME)
            GoToMyStories();
    }
}

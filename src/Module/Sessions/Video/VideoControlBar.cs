using Pivran.Course;
using PivranBase.Observer;

namespace Pivran.Manager.Video;

/// <summary>
/// The controls of the video screen, and the cards that it shows before, after and in place of the film. The bar slides away
/// while the film runs untouched, and comes back with a tap on the picture.
/// </summary>
public sealed class VideoControlBar : Component
{
    const float SecondsBeforeHiding = 3.5f, SlideSeconds = 0.3f;

    /// <summary>A shorter wait for the decoder shows no spinner.</summary>
    const float SecondsBeforeSpinner = 0.5f;

    [Scene] VideoPlayer player;
    [Scene] VideoTimeline timeline;
    [Scene] Text title;
    [Scene] Image playIcon, loadingFill;
    [Scene] Sprite playSprite, pauseSprite;

    /// <summary>The bar and the subtitles above it, which slide down together by the distance.</summary>
    [Scene] SceneObject slider;
    [Scene] float slideDistance;
    [Scene] SceneObject loadingCard, spinner, resumeButton, endCard, failureCard;

    /// <summary>Each is named after the <see cref="VideoError"/> that it explains.</summary>
    [Scene] SceneObject[] failureReasons;

    float untouchedFor, waitingFor, slidAway;

    public event Action? ReachedEnd;

    /// <summary>Seconds since the screen opened.</summary>
    public double TimeSpent { get; private set; }

    /// <summary>The furthest position that the film has played at.</summary>
    public double MaxWatchedTime { get; private set; }

    public VideoPlaybackData Playback => new(TimeSpent, MaxWatchedTime);

    public bool HasReachedEnd { get; private set; }

    public double Position => player.Time;

    bool IsBarWanted => untouchedFor < SecondsBeforeHiding;

    public void Open(string url, string name, double from)
    {
        title.Value = name;
        player.OpenUrl(url);
        player.Seek(from);
        player.Play();
        ShowCards();
    }

    public void TogglePlaying()
    {
        if (player.IsPlaying) player.Pause();
        else player.Play();
    }

    public void ToggleBar() => untouchedFor = IsBarWanted ? SecondsBeforeHiding : 0;

    public void Close() => ObserverManager.TriggerEvent(
        new ButtonChannel(TypeButton.BackToHomeVideoFromVideoPlaying, Playback));

    protected override void OnWake() => player.Happened += OnVideoEvent;

    protected override void OnLateFrame()
    {
        var isWaiting = player.IsSeeking || player.IsStalled;
        TimeSpent += Clock.Delta;
        if (player is { IsPlaying: true, IsReady: true, IsSeeking: false })
            MaxWatchedTime = Math.Max(MaxWatchedTime, player.Time);

        var isInUse = !player.IsPlaying || player.Texture is null || timeline.IsHeld || (IsBarWanted && Input.PrimaryIsHeld);
        untouchedFor = isInUse ? 0 : untouchedFor + Clock.Delta;
        waitingFor = isWaiting ? waitingFor + Clock.Delta : 0;
        slidAway = Math.Clamp(slidAway + (IsBarWanted ? -Clock.Delta : Clock.Delta) / SlideSeconds, 0, 1);
        slider.AnchoredPosition = new(0, -slideDistance * slidAway * slidAway);
        ShowCards();
    }

    void OnVideoEvent(VideoEvent what)
    {
        if (what == VideoEvent.Finished)
        {
            HasReachedEnd = true;
            MaxWatchedTime = Math.Max(MaxWatchedTime, player.Duration);
            ReachedEnd?.Invoke();
        }
        else if (what == VideoEvent.Error)
        {
            foreach (var reason in failureReasons)
                reason.SetActive(reason.Name == $"{player.Error}");
        }
    }

    void ShowCards()
    {
        var hasFailed = player.Error != VideoError.None;
        var hasPicture = player.Texture is not null;
        var isPaused = !player.IsPlaying && !timeline.IsHeld;
        failureCard.SetActive(hasFailed);
        loadingCard.SetActive(!hasFailed && !hasPicture);
        slider.SetActive(!hasFailed && hasPicture);
        endCard.SetActive(player.IsFinished);
        resumeButton.SetActive(isPaused && !player.IsFinished);
        spinner.SetActive(!isPaused && waitingFor > SecondsBeforeSpinner);
        playIcon.Sprite = player.IsPlaying ? pauseSprite : playSprite;
        loadingFill.FillAmount = player.LoadProgress;
    }
}

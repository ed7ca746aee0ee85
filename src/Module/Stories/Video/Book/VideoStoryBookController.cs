using Pivran.Manager.Story.Shared;
using Pivran.Support.NativeBridge.Models;
using PivranBase.Observer;

namespace Pivran.Manager.Story.VideoStory;

/// <summary>The book of a video story. It owns the one player that all pages show, and does all that is done with it.</summary>
public sealed partial class VideoStoryBookController : BaseBookController, EventListener<FlutterAppStatusChangedEvent>
{
    const float ResetSeconds = 0.6f;

    static readonly TaggedLog log = new("[VideoStoryBookController]");
    static readonly Vector2 FallbackResolution = new(2340, 1080);

    [Scene] VideoPlayer mediaPlayer;
    [Scene] VideoClonePage videoClonePage;

    string? currentVideoPath;
    Tween? resetSlide;

    /// <summary>With a page's index and its number of narrated blocks, whenever it is put into a shell.</summary>
    public event Action<int, int>? OnPageBlocksRegistered;

    /// <summary>With the page's index. By then its sentence has been spoken, and the page counts as heard.</summary>
    public event Action<int>? OnSliceHeard;

    /// <summary>The video does not play, or has broken off for good.</summary>
    public event Action? OnPlaybackFailed;

    [Scene] public SceneObject FrontPage { get; private set; }
    [Scene] public SceneObject BackPage { get; private set; }

    public VideoPlayer GetActiveMediaPlayer() => mediaPlayer;

    public VideoPageView? ViewOf(int pageIndex) => Book.FrontOf(pageIndex)?.Get<VideoPageView>();

    public void InvokeOnPageBlocksRegistered(int pageIndex, int blockCount) =>
        OnPageBlocksRegistered?.Invoke(pageIndex, blockCount);

    /// <summary>Opens the video without playing it.</summary>
    public void InitializePlayers(string? videoPath)
    {
        currentVideoPath = videoPath;
        latchedError = VideoError.None;
        playbackVerified = false;
        if (!string.IsNullOrEmpty(videoPath)) mediaPlayer.OpenFile(videoPath);
    }

    public Vector2 GetVideoResolution()
    {
        if (!mediaPlayer.IsReady)
        {
            log.Warning("MediaPlayer Info is null, returning 2340x1080 default resolution");
            return FallbackResolution;
        }

        log.Info($"Video resolution: {mediaPlayer.Width}x{mediaPlayer.Height}");
        return new Vector2(mediaPlayer.Width, mediaPlayer.Height);
    }

    /// <summary>A copy of the video's present picture, which the caller destroys.</summary>
    public Texture? GetSnapshotFromActive() => mediaPlayer.CopyPicture();

    /// <summary>The old picture slides down out of the book, and the page follows it from above at its first frame.</summary>
    public void PerformPageReset(VideoPageView pageToReset, Action<VideoPageView> onCompleteCallback)
    {
        if (isResetAnimating) return;
        StopPlayback();
        ResetPage(pageToReset, onCompleteCallback).Forget();
    }

    /// <summary>Covers a neighbour of the open page, which would show that page's frames when it is peeked at.</summary>
    public void PreparePreviewForPaper(int pageIndex) => ViewOf(pageIndex)?.ShowStaticPreview();

    /// <summary>A page is sure to turn: it keeps its present picture, and the video is already sought to the next one.</summary>
    public void PrepareForTurn()
    {
        if (ViewOf(CurrentPaper + (CurrentFlipMode == FlipMode.RightToLeft ? 1 : -1)) is not { } next) return;
        if (ViewOf(CurrentPaper) is { IsCovered: false } leaving && GetSnapshotFromActive() is { } picture)
            leaving.Freeze(picture);
        ResetToStartFrame(next).Forget();
    }

    public override async Task ReplayStory()
    {
        StopPlayback();
        resetSlide?.Complete();
        IsPageFlipping = false;
        PreparePreviewForPaper(CurrentPaper);

        // The first shell is filled before it is uncovered: in a long story it holds a later page.
        await BindPage(0);
        Book.CurrentPaper = 0;
        previousPageIndex = 0;
        Book.UpdateActivePage();
        await BindPage(1);
    }

    /// <summary>Regaining the focus plays the video on, unless the child has paused the story.</summary>
    public void OnMMEvent(FlutterAppStatusChangedEvent change)
    {
        log.Info($"FlutterAppStatusChangedEvent: {change.status}");
        if (change.status == FlutterAppStatus.Unfocus)
        {
            log.Info("FlutterAppStatusChangedEvent: Unfocus, pause current page");
            Hold();
        }
        else if (!isPausedByChild)
        {
            log.Info("FlutterAppStatusChangedEvent: Focus, resume current page");
            ResumeCurrentPage();
        }
    }

    protected override void OnEnable()
    {
        this.ObserverStartListening();
        mediaPlayer.Happened += LatchError;
        OnPageDragEnded += HandleDragEnded;
    }

    protected override void OnDisable()
    {
        this.ObserverStopListening();
        mediaPlayer.Happened -= LatchError;
        OnPageDragEnded -= HandleDragEnded;
    }

    void HandleDragEnded(bool pageChanged)
    {
        if (pageChanged) PrepareForTurn();
    }

    async Task ResetPage(VideoPageView view, Action<VideoPageView> onComplete)
    {
        isResetAnimating = true;
        var page = view.Owner;
        var home = page.AnchoredPosition;
        var height = Book.PageParent.Height;
        var snapshot = view.IsCovered ? null : GetSnapshotFromActive();
        var clone = videoClonePage.Copy(page.Parent);
        clone.Owner.SiblingIndex = page.SiblingIndex;
        clone.InitializeFromTexture(view.IsCovered ? view.PreviewSprite?.Texture : snapshot);

        // The preview stands in until the video is back, so the slide need not wait for the seek.
        view.ShowStaticPreview();
        page.AnchoredPosition = home with { Y = home.Y + height };
        resetSlide = new Sequence()
            .Then(clone.Owner.MoveAnchoredYTo(home.Y - height, ResetSeconds).Eased(Ease.InCubic))
            .With(page.MoveAnchoredYTo(home.Y, ResetSeconds).Eased(Ease.InCubic))
            .For(this)
            .OnComplete(() =>
            {
                clone.Owner.Destroy();
                snapshot?.Destroy();
                isResetAnimating = false;
                onComplete(view);
            });
        await ResetToStartFrame(view);
    }
}

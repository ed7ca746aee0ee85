/*
 * Plays clips with two players that swap roles: the active one feeds the display while the standby
 * one loads the next clip. Play covers the old picture, takes up the clip from Prepare or Preload
 * or opens it afresh, and starts it through Resume. OnFrame then removes the cover, stops for
 * inline questions and ends the clip at its pause point, while player events report the clip's end
 * and errors. Both ways of ending meet in FinishSegment, which calls the caller back once. An
 * inline question only pauses the clip, and Resume continues it.
 */
using Pivran.Support.NativeBridge;
using PivranBase.Observer;

namespace Pivran.Game.VideoInteractiveMultipleChoice;

/// <summary>
/// Plays the quiz's clips on one display. A standby player holds the clip that is likely to come next, and a still of the last
/// frame covers each change of clip.
/// </summary>
public sealed class VideoInteractivePlayerController : Component
{
    /// <summary>A clip that has played for this many seconds is surely on the display.</summary>
    const float VisibleAfter = 0.05f;

    [Scene] VideoPlayer mediaPlayer;
    [Scene] VideoDisplay display;
    [Scene] Image snapshotOverlay;

    VideoPlayer activePlayer, standbyPlayer;
    /// <summary>
    /// The clip now wanted, the clip that Prepare opened on the active player, and the clip held by
    /// the standby player. The last two are null when there is no such clip.
    /// </summary>
    string? currentPath, preparedPath, standbyPath;
    Texture? snapshot;
    Queue<InlineQuestionData> pendingInlineQuestions = [];
    float? pauseAtSeconds;
    Action? onReadyToPlay, onFinishedPlaying, pendingClipVisibleCallback;

    /// <summary>A play was held back while the module was hidden.</summary>
    bool deferredPlay;

    public event Action<VideoError>? PlaybackFailed;

    /// <summary>Opens a clip without playing it, and calls back when its first picture is there.</summary>
    public void Prepare(string path, Action onReady)
    {
        FreeCompetingDecoders();
        VideoQuiz.Log.Info($"Prepare video: {path}");
        // Set before opening, so that the callback is in place when the first frame is reported.
        onReadyToPlay = onReady;
        preparedPath = currentPath = path;
        activePlayer.OpenUrl(path);
    }

    public void Preload(string? path)
    {
        // Opening the same clip again would throw away what the standby player has already loaded.
        if (string.IsNullOrEmpty(path) || path == standbyPath) return;
        VideoQuiz.Log.Info($"Preload video: {path}");
        standbyPath = path;
        standbyPlayer.OpenUrl(path);
    }

    /// <param name="onFinished">At the clip's end, or at its pause point.</param>
    public void PlayIntro(VideoSegmentData segment, Action onFinished) => Play(segment, onFinished);

    /// <param name="onFinished">At the clip's end, or at its pause point.</param>
    /// <param name="removeCover">For a picture that covers the change: called once the clip shows or fails.</param>
    public void PlayCorrect(VideoSegmentData segment, Action onFinished, Action? removeCover) =>
        Play(segment, onFinished, removeCover);

    public void PlayWrong(VideoSegmentData segment, Action onFinished, Action? removeCover) =>
        Play(segment, onFinished, removeCover);

    public void PlayEnd(VideoSegmentData segment, Action onFinished) => Play(segment, onFinished);

    /// <summary>Plays now, or as soon as the child can see it.</summary>
    public void Resume()
    {
        // While the app is hidden only the wish to play is kept; the Shown event calls Resume
        // again, which clears the flag and plays.
        deferredPlay = AppVisibilityState.IsHidden;
        if (deferredPlay) VideoQuiz.Log.Info($"App đang ẩn — hoãn phát: {currentPath}");
        else activePlayer.Play();
    }

    protected override void OnWake()
    {
        display.Player = activePlayer = mediaPlayer;
        standbyPlayer = new SceneObject("VideoPlayer_Standby", mediaPlayer.Owner.Parent).Add<VideoPlayer>();
        standbyPlayer.Volume = mediaPlayer.Volume;
        // The handler is tied to the player and not to its role, because the roles swap. Hear
        // looks up the role when the event arrives.
        foreach (var player in new[] { activePlayer, standbyPlayer }) player.Happened += what => Hear(player, what);
        AppVisibilityState.Shown += PlayIfDeferred;
    }

    protected override void OnDestroy()
    {
        AppVisibilityState.Shown -= PlayIfDeferred;
        snapshot?.Destroy();
    }

    protected override void OnFrame()
    {
        // A paused player is skipped here, so a question or a pause point is not raised again on
        // each frame while the clip waits.
        if (activePlayer is not { IsPlaying: true, Texture: not null, Time: var time }) return;
        if (time > VisibleAfter) Uncover();

        // The queue is in time order, so looking at its head is enough. With questions at 3 and 8
        // seconds, the first frame at or after 3 asks the first one, and the other waits. A
        // question due together with the pause point goes first.
        if (pendingInlineQuestions.TryPeek(out var question) && time >= question.TimestampSeconds)
        {
            // A question due within the first 0.05 seconds would otherwise appear while the old
            // still is showing.
            Uncover();
            activePlayer.Pause();
            // Taken off before the event goes out, or the same question would come up again after
            // Resume.
            pendingInlineQuestions.Dequeue();
            ObserverManager.TriggerEvent(new StateChannel(StateName.Status.InlineQuestionRequested, question));
        }
        else if (time >= pauseAtSeconds)
        {
            // Reached only when a pause point is set, as a comparison with null is false; other
            // clips run until the Finished event.
            activePlayer.Pause();
            FinishSegment();
        }
    }

    void Play(VideoSegmentData segment, Action onFinished, Action? removeCover = null)
    {
        VideoQuiz.Log.Info($"Play video: {segment.Path} (loop=False, pauseAtSeconds={segment.PauseAtSeconds}, "
            + $"inlineQuestions={segment.InlineQuestions.Count})");
        // A caller that brings its own cover needs no still of the last frame.
        if (removeCover is null) CaptureSnapshotIfPossible();
        pendingClipVisibleCallback = removeCover;
        onFinishedPlaying = onFinished;
        pauseAtSeconds = segment.PauseAtSeconds;
        // Sorted into a new queue, which leaves the segment's own list unchanged for another
        // showing.
        pendingInlineQuestions = new(segment.InlineQuestions.OrderBy(question => question.TimestampSeconds));

        currentPath = segment.Path;
        // A prepared clip is already open on the active player, so opening it again would only
        // lose time.
        if (currentPath != preparedPath) TakeUp(currentPath);
        // Preparation counts for one play; showing the same clip later has to open it again.
        preparedPath = null;
        Resume();
    }

    static void CallOnce(ref Action? callback)
    {
        // The field is emptied before the call, because the callback may start another clip and
        // set the field anew. Clearing it afterwards would wipe out that new callback.
        var taken = callback;
        callback = null;
        taken?.Invoke();
    }

    /// <summary>Swaps to the standby player if that has the clip, and else opens it.</summary>
    void TakeUp(string path)
    {
        if (path != standbyPath)
        {
            activePlayer.OpenUrl(path);
            return;
        }

        // The player that becomes the standby is closed below and holds no clip, so the next
        // Preload must not be skipped.
        standbyPath = null;
        (activePlayer, standbyPlayer) = (standbyPlayer, activePlayer);
        display.Player = activePlayer;
        standbyPlayer.Close();
        // The clip may have become ready while on standby, where its Ready event does not set the
        // size. If it is not ready yet, this does nothing and the later event does the work.
        FitVideoDisplayToVideoResolution();
    }

    void PlayIfDeferred()
    {
        if (deferredPlay) Resume();
    }

    void FinishSegment()
    {
        Uncover();
        // The old pause point and questions go before the callback runs, since the callback may
        // call Play and set new ones.
        pauseAtSeconds = null;
        pendingInlineQuestions.Clear();
        CallOnce(ref onFinishedPlaying);
    }

    void Hear(VideoPlayer player, VideoEvent what)
    {
        // With no standby path, events from the standby player concern a closed or failed clip and
        // are dropped.
        if (player == activePlayer) HearActive(what);
        else if (standbyPath is not null) HearStandby(what);
    }

    void HearActive(VideoEvent what)
    {
        switch (what)
        {
            case VideoEvent.Ready:
                VideoQuiz.Log.Info($"ReadyToPlay: {currentPath}");
                FitVideoDisplayToVideoResolution();
                break;
            case VideoEvent.FirstFrame:
                VideoQuiz.Log.Info("FirstFrameReady: frame đầu tiên đã render OK.");
                CallOnce(ref onReadyToPlay);
                break;
            case VideoEvent.Started:
                VideoQuiz.Log.Info("Started playing.");
                break;
            case VideoEvent.Finished:
                VideoQuiz.Log.Info($"FinishedPlaying: {currentPath}");
                FinishSegment();
                break;
            case VideoEvent.Error:
                VideoQuiz.Log.Error($"MediaPlayer Error: {activePlayer.Error} (DecodeFailed nghĩa là hardware decoder "
                    + "configure/decode thất bại; lỗi mạng khi stream cũng rơi vào đây).");
                // Takes away the cover and calls removeCover even though the clip never showed, so
                // nothing stays covered.
                Uncover();
                PlaybackFailed?.Invoke(activePlayer.Error);
                break;
            case VideoEvent.Stalled:
                VideoQuiz.Log.Warning("Stalled.");
                break;
            case VideoEvent.Unstalled:
                VideoQuiz.Log.Info("Unstalled.");
                break;
        }
    }

    /// <summary>A clip whose preload fails gets a second try when it is due.</summary>
    void HearStandby(VideoEvent what)
    {
        if (what == VideoEvent.Ready) VideoQuiz.Log.Info($"Preload ReadyToPlay: {standbyPath}");
        if (what != VideoEvent.Error) return;
        VideoQuiz.Log.Warning($"Preload lỗi {standbyPlayer.Error}: {standbyPath}");
        // Forgetting the path makes TakeUp open the clip on the active player, and lets Preload
        // accept the same path again.
        standbyPath = null;
    }

    void CaptureSnapshotIfPossible()
    {
        if (activePlayer.CopyPicture() is not { } picture) return;
        // The copied picture is owned here, so the previous one is destroyed when a new one
        // replaces it, and the last one in OnDestroy.
        snapshot?.Destroy();
        snapshotOverlay.Texture = snapshot = picture;
        snapshotOverlay.Owner.SetActive(true);
    }

    void HideSnapshot() => snapshotOverlay.Owner.SetActive(false);

    /// <summary>The still pictures lie inside the display, and follow its size.</summary>
    void FitVideoDisplayToVideoResolution()
    {
        if (!activePlayer.IsReady) return;
        var (video, container) = (new Vector2(activePlayer.Width, activePlayer.Height), display.Owner.Parent!.Size);
        // The smaller ratio keeps the whole picture inside the container. A 1920x1080 video in a
        // 1200x900 container has ratios 0.625 and 0.833, so it is shown at 1200x675.
        var scale = MathF.Min(container.X / video.X, container.Y / video.Y);
        var size = display.Owner.Size = video * scale;
        VideoQuiz.Log.Info($"FitVideoDisplayToVideoResolution: video={video.X}x{video.Y}, container={container.X}x{container.Y}, "
            + $"scaleFactor={scale}, resultSize={size.X}x{size.Y}");
    }

    void Uncover()
    {
        HideSnapshot();
        CallOnce(ref pendingClipVisibleCallback);
    }

    void FreeCompetingDecoders()
    {
        // The two players of this controller are left out, so a clip that is already preloaded
        // survives.
        foreach (var other in World.FindAll<VideoPlayer>().Except([activePlayer, standbyPlayer]).Where(each => each.HasControl))
        {
            VideoQuiz.Log.Warning($"Closing the player of {other.Owner.Name} to free its decoder before the video plays.");
            other.Close();
        }
    }
}

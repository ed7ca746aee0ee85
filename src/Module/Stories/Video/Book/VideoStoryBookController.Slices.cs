using System.Diagnostics;
using Pivran.Manager.Story.Shared;
using Pivran.Service.Helper;

namespace Pivran.Manager.Story.VideoStory;

// Playing a page's frames, and repeating its ending. One thing at a time is done with the player: each ends the one before.
public sealed partial class VideoStoryBookController
{
    const int MaxEndingLoopRewindAttempts = 3;

    CancellationTokenSource? playbackCts;
    bool playbackVerified;

    /// <summary>The story is paused or out of focus: a seek that lands meanwhile does not set the video going.</summary>
    bool isHeld;

    bool isPausedByChild;

    /// <param name="onComplete">At the page's last frame; never for a slice that something else has ended.</param>
    public void PlaySlice(VideoPageView pageView, Action onComplete) =>
        PlaySliceOnActive_OneVideoPlayer(pageView, onComplete, TakePlayer()).Forget();

    public void StopPlayback()
    {
        TakePlayer();
        mediaPlayer.Stop();
        mediaPlayer.Volume = 0;
    }

    public void PauseCurrentPage()
    {
        isPausedByChild = true;
        Hold();
    }

    /// <summary>Does nothing where the page has played to its end.</summary>
    public void ResumeCurrentPage()
    {
        isPausedByChild = isHeld = false;
        mediaPlayer.Play();
    }

    /// <summary>Leaves the video standing at that frame. Ends as cancelled if a slice begins first.</summary>
    public async Task PrepareActiveForFrame(int frame)
    {
        var cancel = TakePlayer();
        if (!await WaitUntilMediaReady(cancel))
            log.Warning("PrepareActiveForFrame: media was not confirmed ready, attempting to seek anyway");
        await StandAt(frame, nameof(PrepareActiveForFrame), cancel);
    }

    /// <summary>Leaves the video standing at the page's first frame. Ends as cancelled if a slice begins first.</summary>
    Task ResetToStartFrame(VideoPageView view) => StandAt(view.StartTimeFrame, nameof(ResetToStartFrame), TakePlayer());

    void Hold()
    {
        isHeld = true;
        mediaPlayer.Pause();
    }

    /// <summary>Ends what was being done with the player, and holds the video where it is.</summary>
    CancellationToken TakePlayer()
    {
        playbackCts?.Cancel();
        playbackCts?.Dispose();
        playbackCts = CancellationTokenSource.CreateLinkedTokenSource(DestroyToken);
        mediaPlayer.Pause();
        mediaPlayer.PauseAtFrame = 0;
        return playbackCts.Token;
    }

    int WithinVideo(int frame) => Math.Clamp(frame, 0, Math.Max(0, mediaPlayer.FrameCount - 1));

    void PlayUpTo(int lastFrame)
    {
        mediaPlayer.PauseAtFrame = lastFrame;
        if (!isHeld) mediaPlayer.Play();
    }

    async Task StandAt(int frame, string context, CancellationToken cancel)
    {
        if (!await Seek(WithinVideo(frame), context, cancel))
            log.Warning($"{context}: seek to frame {frame} was not confirmed, player is at {mediaPlayer.Frame}");
    }

    async Task PlaySliceOnActive_OneVideoPlayer(VideoPageView view, Action onComplete, CancellationToken cancel)
    {
        const string Name = nameof(PlaySliceOnActive_OneVideoPlayer);

        var watch = Stopwatch.StartNew();
        mediaPlayer.Volume = 1;
        var isReady = await WaitUntilMediaReady(cancel);
        LogTiming($"{Name}: WaitUntilMediaReady", watch);
        if (!isReady)
        {
            log.Warning($"{Name}: media was not confirmed ready");
            OnPlaybackFailed?.Invoke();
            return;
        }

        var (first, last) = (WithinVideo(view.StartTimeFrame), WithinVideo(view.EndTimeFrame));
        if (!await Seek(first, "PlaySlice", cancel))
            log.Warning($"Seek to page start frame {first} was not confirmed, playing from frame {mediaPlayer.Frame}");
        LogTiming($"{Name}: Seek", watch);

        // However slow the seek is, the frames of another page stay covered.
        if (mediaPlayer.IsSeeking) await Wait.While(() => mediaPlayer.IsSeeking, cancel);
        if (mediaPlayer.HasControl) view.HideStaticPreview();
        PlayUpTo(last);
        var plays = await VerifyFirstPlayback(cancel) && await WaitUntilEnd((first + 2 * last) / 3, cancel);
        if (plays) OnSliceHeard?.Invoke(CurrentPaper);
        if (!plays || !await WaitUntilEnd(last, cancel))
        {
            OnPlaybackFailed?.Invoke();
            return;
        }

        log.Info($"REACHED END: {mediaPlayer.Frame} >= {last}");
        log.Info("END.");
        onComplete();
        var mayLoop = currentModeController?.GetStoryMode() != StoryMode.Speaking && !cancel.IsCancellationRequested;
        if (mayLoop && view is { EndingLoopStartFrame: >= 0 and var from, EndingLoopEndFrame: >= 0 and var to })
            await StartEndingLoop(WithinVideo(from), WithinVideo(to), cancel);
    }

    /// <summary>False if the video has opened but does not move.</summary>
    async Task<bool> VerifyFirstPlayback(CancellationToken cancel)
    {
        if (playbackVerified) return true;
        var moves = await WaitForPlaybackProgress(cancel);
        playbackVerified = true;
        if (moves)
        {
            AndroidVideoDecoderHelper.ReportPlaybackSuccess(currentVideoPath);
            return true;
        }

        log.Error("Video texture did not make frame progress after Play(); treating as decode failure");
        AndroidVideoDecoderHelper.ReportPlaybackFailure(currentVideoPath);
        return false;
    }

    /// <summary>The last picture stays on the page during each rewind.</summary>
    async Task StartEndingLoop(int first, int last, CancellationToken cancel)
    {
        log.Info("StartEndingLoop: Starting");
        if (last - first <= 1)
        {
            log.Warning($"StartEndingLoop: loop segment [{first}, {last}] is too short to loop, skipping loop");
            return;
        }

        var failedRewinds = 0;
        while (failedRewinds < MaxEndingLoopRewindAttempts && mediaPlayer.HasControl)
        {
            var watch = Stopwatch.StartNew();
            var hasLanded = await Seek(first, "EndingLoop", cancel);
            LogTiming("StartEndingLoop: Seek", watch);
            if (!hasLanded && mediaPlayer.Frame >= last)
            {
                log.Warning($"StartEndingLoop: seek to frame {first} was not applied (still at {mediaPlayer.Frame}), "
                    + $"attempt {++failedRewinds}/{MaxEndingLoopRewindAttempts}");
                continue;
            }

            failedRewinds = 0;
            Trace($"EndingLoop: entering wait at pos={mediaPlayer.Frame} endFrame={last} "
                + $"alreadySatisfied={mediaPlayer.Frame >= last}");
            PlayUpTo(last);
            await WaitUntilEnd(last, cancel);
        }

        log.Warning("StartEndingLoop: giving up on the ending loop");
    }
}

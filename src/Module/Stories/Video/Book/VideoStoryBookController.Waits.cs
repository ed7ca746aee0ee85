using System.Diagnostics;
using Pivran.Service.Helper;

namespace Pivran.Manager.Story.VideoStory;

// Waiting for the player. The time limits are in real time, which also runs while the game's time stands still.
public sealed partial class VideoStoryBookController
{
    const int SeekFrameTolerance = 1, TimedOut = -1;
    const float SeekStartTimeoutSeconds = 0.5f, SeekAppliedTimeoutSeconds = 3;
    const float MediaReadyTimeoutSeconds = 8, PlaybackProgressTimeoutSeconds = 2.5f;

    static readonly TaggedLog timingLog = new("[StopWatch]");
    static readonly TaggedLog traceLog = new("[SeekTrace]");

    /// <summary>Logs what the player reports around every seek, and how long each step takes. Leave off in production.</summary>
    [Scene] bool logSeekDiagnostics;

    /// <summary>The player's last error, until a wait has logged it.</summary>
    VideoError latchedError;

    int soughtFrame;

    /// <summary>False if no video is open, it has failed, or it takes too long. It never answers inside the call.</summary>
    public async Task<bool> WaitUntilMediaReady(CancellationToken cancel)
    {
        await Wait.Frame(cancel);
        var frames = await WaitUntilOrTimeout(
            () => mediaPlayer.IsReady || !mediaPlayer.HasControl, MediaReadyTimeoutSeconds, cancel);
        if (ConsumeError(nameof(WaitUntilMediaReady))) AndroidVideoDecoderHelper.ReportPlaybackFailure(currentVideoPath);
        if (frames == TimedOut)
            log.Warning($"WaitUntilMediaReady: timed out after {MediaReadyTimeoutSeconds}s waiting for media to become ready");
        return mediaPlayer.IsReady && mediaPlayer.HasControl;
    }

    /// <summary>The number of frames that it took, or <see cref="TimedOut"/>. The first test is made at once.</summary>
    static async Task<int> WaitUntilOrTimeout(Func<bool> condition, float timeoutSeconds, CancellationToken cancel)
    {
        var deadline = Clock.RealTime + timeoutSeconds;
        for (var frames = 0; ; frames++)
        {
            cancel.ThrowIfCancellationRequested();
            if (condition()) return frames;
            if (Clock.RealTime >= deadline) return TimedOut;
            await Wait.Frame(cancel);
        }
    }

    /// <summary>A video that is at that frame, or on its way there, is left alone: each seek starts a new decoder.</summary>
    Task<bool> Seek(int frame, string context, CancellationToken cancel)
    {
        var isSettled = mediaPlayer.IsSeeking
            ? soughtFrame == frame
            : mediaPlayer.Texture is not null && mediaPlayer.Frame == frame;
        if (!isSettled) mediaPlayer.SeekToFrame(frame);
        soughtFrame = frame;
        return WaitForSeekApplied(frame, context, cancel);
    }

    async Task<bool> WaitForSeekApplied(int target, string context, CancellationToken cancel)
    {
        bool IsAtTarget() => Math.Abs(mediaPlayer.Frame - target) <= SeekFrameTolerance;
        bool HasLanded() => !mediaPlayer.IsSeeking && IsAtTarget();

        var frameAtIssue = mediaPlayer.Frame;
        var wasSeeking = mediaPlayer.IsSeeking;
        if (logSeekDiagnostics) ProbeLegacySeekGate(target, context, cancel).Forget();
        var ackFrames = await WaitUntilOrTimeout(
            () => mediaPlayer.IsSeeking || IsAtTarget() || !mediaPlayer.HasControl, SeekStartTimeoutSeconds, cancel);
        var landFrames = await WaitUntilOrTimeout(
            () => HasLanded() || !mediaPlayer.HasControl, SeekAppliedTimeoutSeconds, cancel);
        Trace($"{context}: target={target} posAtIssue={frameAtIssue} seekingAtIssue={wasSeeking} ackFrames={ackFrames} "
            + $"landFrames={landFrames} posNow={mediaPlayer.Frame}");
        ConsumeError(context);
        return mediaPlayer.HasControl && HasLanded();
    }

    /// <summary>Logs whether a test for "no longer seeking, and not before the frame" would have passed too early.</summary>
    async Task ProbeLegacySeekGate(int target, string context, CancellationToken cancel)
    {
        await Wait.Frame(cancel);
        var notSeeking = mediaPlayer is { IsSeeking: false, HasControl: true };
        var frame = mediaPlayer.Frame;
        Trace($"{context}: legacy gate at +1 frame -> notSeeking={notSeeking} pos={frame} target={target} "
            + $"posGteTarget={frame >= target} wouldPassEarly={notSeeking && frame >= target} "
            + $"actuallyLanded={Math.Abs(frame - target) <= SeekFrameTolerance}");
    }

    /// <summary>Whether a new picture comes in time. A video that is paused meanwhile gets its whole time anew.</summary>
    async Task<bool> WaitForPlaybackProgress(CancellationToken cancel)
    {
        var before = mediaPlayer.Frame;
        bool IsDecided() => mediaPlayer.Frame != before || before >= mediaPlayer.PauseAtFrame || !mediaPlayer.HasControl;

        while (!IsDecided())
        {
            await Wait.Until(() => IsDecided() || mediaPlayer.IsPlaying, cancel);
            var frames = await WaitUntilOrTimeout(
                () => IsDecided() || !mediaPlayer.IsPlaying, PlaybackProgressTimeoutSeconds, cancel);
            if (frames == TimedOut) return false;
        }

        ConsumeError(nameof(WaitForPlaybackProgress));
        return mediaPlayer.HasControl;
    }

    /// <summary>False if the player fails before that frame.</summary>
    async Task<bool> WaitUntilEnd(int endFrame, CancellationToken cancel)
    {
        await Wait.Until(() => !mediaPlayer.HasControl || (!mediaPlayer.IsSeeking && mediaPlayer.Frame >= endFrame), cancel);
        ConsumeError(nameof(WaitUntilEnd));
        return mediaPlayer.HasControl;
    }

    void LatchError(VideoEvent what)
    {
        if (what == VideoEvent.Error) latchedError = mediaPlayer.Error;
    }

    bool ConsumeError(string context)
    {
        if (latchedError == VideoError.None) return false;
        log.Error($"{context}: the player failed with {latchedError}");
        latchedError = VideoError.None;
        return true;
    }

    void LogTiming(string label, Stopwatch watch)
    {
        if (logSeekDiagnostics) timingLog.Info($"{label}: {watch.ElapsedMilliseconds}ms");
    }

    void Trace(string text)
    {
        if (logSeekDiagnostics) traceLog.Info(text);
    }
}

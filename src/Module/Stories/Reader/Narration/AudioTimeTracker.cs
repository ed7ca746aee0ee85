namespace Pivran.Manager.Story.Shared;

/// <summary>The clock of one narration clip, in game time. It stands still while the story is paused.</summary>
public sealed class AudioTimeTracker
{
    static readonly TaggedLog log = new("[NarrationTiming]");

    double lastFrameTime;
    bool wasPausedLastFrame;

    /// <summary>In seconds.</summary>
    public float AudioElapsedTime { get; private set; }

    public void Initialize()
    {
        AudioElapsedTime = 0;
        lastFrameTime = Clock.UncappedTime;
        wasPausedLastFrame = false;
    }

    public void UpdateFrame(bool isPaused)
    {
        if (isPaused)
        {
            wasPausedLastFrame = true;
            return;
        }

        var now = Clock.UncappedTime;
        if (wasPausedLastFrame)
        {
            lastFrameTime = now;
            wasPausedLastFrame = false;
            log.Info($"Resumed from pause, reset baseline to {now:F3}s");
        }

        AudioElapsedTime += (float)(now - lastFrameTime);
        lastFrameTime = now;
    }

    /// <summary>A place for a breakpoint or a log line when words and voice drift apart; it has no effect.</summary>
    public void LogTimingAccuracy(float targetTime, int wordIndex) { }

    /// <inheritdoc cref="LogTimingAccuracy"/>
    public void LogCompletion() { }
}

using Pivran.Game.Helper;

namespace Pivran.Manager.Story.Shared;

/// <summary>Starts a narration together with its clock, and waits for the moments of its words.</summary>
public static class NarrationTimingUtility
{
    static readonly TaggedLog log = new("[NarrationTiming]");

    public static AudioTimeTracker InitializeNarrationTiming(AudioClip? clip, bool useSharedAudioSource, int syncDataCount)
    {
        var clock = new AudioTimeTracker();
        clock.Initialize();
        PlayAudioHelper.PlayAudio(clip, useSharedAudioSource);
        log.Info($"Started narration at {Clock.Time:F3}s with {syncDataCount} sync points");
        return clock;
    }

    /// <summary>
    /// Steps for a routine, which end in the frame in which the clock reaches the target, in seconds.
    /// All waits of a clip share its one clock, so their errors do not add up.
    /// </summary>
    public static IEnumerator<Yield> WaitForAudioTime(float targetTime, AudioTimeTracker timeTracker, Func<bool> isPausedFunc)
    {
        while (timeTracker.AudioElapsedTime < targetTime)
        {
            timeTracker.UpdateFrame(isPausedFunc());
            if (timeTracker.AudioElapsedTime < targetTime) yield return Yield.Frame;
        }
    }
}

namespace Pivran.Engine;

/// <summary>Scaled game time, unscaled time, and real time. All in seconds.</summary>
public static class Clock
{
    public const float FixedStep = 0.02f;

    /// <summary>A longer frame counts as this long, or every idle hint would fire after a pause.</summary>
    public const float LongestFrame = 0.1f;

    /// <summary>If nothing runs for longer, the computer has slept, and with it all that sounded: no time has passed.</summary>
    const double LongestHang = 30;

    /// <summary>Sums of frames miss a round duration by less than this.</summary>
    internal const double Tolerance = 1e-5;

    static readonly Lock gate = new();

    static TimeProvider source = TimeProvider.System;
    static long startedAt = source.GetTimestamp(), lastSeen = startedAt;
    static double fixedTime;

    static Clock() => Runtime.OnReset(() =>
    {
        Time = 0;
        UnscaledTime = 0;
        fixedTime = 0;
        Delta = 0;
        UnscaledDelta = 0;
        TimeScale = 1;
        UncappedTime = 0;
        Use(TimeProvider.System);
    });

    /// <summary>0 stands waits, tweens and animations still while frames go on.</summary>
    public static float TimeScale { get; set; } = 1;

    public static long Frame { get; private set; }
    public static double Time { get; private set; }
    public static double UnscaledTime { get; private set; }
    public static float Delta { get; private set; }
    public static float UnscaledDelta { get; private set; }

    /// <summary>Game time in which long frames count in full: for what must keep step with a sound.</summary>
    public static double UncappedTime { get; private set; }

    /// <summary>Since the start, pauses included but not the sleep of the computer: for time-outs and reports.</summary>
    public static double RealTime
    {
        get
        {
            lock (gate)
            {
                // Whoever wakes first notices the sleep. That may be an answer or a key, before the next frame.
                var now = source.GetTimestamp();
                if (source.GetElapsedTime(lastSeen, now).TotalSeconds > LongestHang) startedAt += now - lastSeen;
                lastSeen = now;
                return source.GetElapsedTime(startedAt, now).TotalSeconds;
            }
        }
    }

    public static DateTimeOffset UtcNow => source.GetUtcNow();
    public static DateTimeOffset Now => source.GetLocalNow();
    public static long UnixSeconds => UtcNow.ToUnixTimeSeconds();

    /// <summary>Takes real time and the date from elsewhere, as the stage of the tests does.</summary>
    public static void Use(TimeProvider provider)
    {
        lock (gate)
        {
            source = provider;
            startedAt = lastSeen = provider.GetTimestamp();
        }
    }

    /// <summary>The length of this frame for what lives on a canvas, which may go on while game time stands still.</summary>
    public static float DeltaFor(SceneObject thing) =>
        TimeScale != 1 && thing.Root.Get<Canvas>() is { IgnoresTimeScale: true } ? UnscaledDelta : Delta;

    internal static void Advance(double elapsed)
    {
        // Looked at in every frame, real time can tell a sleep from a while in which nobody asked for it.
        _ = RealTime;
        if (elapsed > LongestHang) elapsed = 0;

        var capped = Math.Min(elapsed, LongestFrame);
        Frame++;
        UnscaledTime += capped;
        Time += capped * TimeScale;
        UncappedTime += elapsed * TimeScale;
        UnscaledDelta = (float)capped;
        Delta = (float)(capped * TimeScale);
    }

    internal static bool TakeFixedStep()
    {
        if (Time - fixedTime < FixedStep - Tolerance) return false;
        fixedTime += FixedStep;
        return true;
    }
}

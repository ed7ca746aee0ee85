namespace Pivran.Engine;

/// <summary>The places in a frame where waiting ends.</summary>
enum Moment { Frame, FixedStep, EndOfFrame }

/// <summary>What a routine or a task waits for. Time counts from the next frame, so a wait of 0 lasts one frame.</summary>
public readonly struct Yield
{
    enum Measure { Scaled, Unscaled, Real }

    readonly Moment moment;
    readonly Measure measure;
    readonly long begunInFrame = Clock.Frame;
    readonly double end;
    readonly Func<bool>? condition;

    Yield(Moment moment, Measure measure = Measure.Scaled, double seconds = 0, Func<bool>? condition = null)
    {
        this.moment = moment;
        this.measure = measure;
        end = Read(measure) + seconds;
        this.condition = condition;
    }

    public static Yield Frame => new(Moment.Frame);
    public static Yield FixedStep => new(Moment.FixedStep);

    /// <summary>After drawing: sizes are final and the picture can be read.</summary>
    public static Yield EndOfFrame => new(Moment.EndOfFrame);

    internal IEnumerator<Yield>? Nested { get; private init; }

    public static Yield Seconds(double seconds) => new(Moment.Frame, Measure.Scaled, seconds);

    public static Yield UnscaledSeconds(double seconds) => new(Moment.Frame, Measure.Unscaled, seconds);

    public static Yield RealSeconds(double seconds) => new(Moment.Frame, Measure.Real, seconds);

    public static Yield Until(Func<bool> condition) => new(Moment.Frame, condition: condition);

    /// <summary>Waits for a routine that runs by itself.</summary>
    public static Yield For(Routine other) => Until(() => !other.IsRunning);

    /// <summary>Runs the steps as part of the waiting routine; they stop with it.</summary>
    public static Yield For(IEnumerator<Yield> steps) => new() { Nested = steps };

    internal bool IsTestedAt(Moment now) => moment == now && (now != Moment.Frame || Clock.Frame > begunInFrame);

    internal bool IsOver() => condition?.Invoke() ?? Read(measure) >= end - Clock.Tolerance;

    static double Read(Measure measure) => measure switch
    {
        Measure.Scaled => Clock.Time,
        Measure.Unscaled => Clock.UnscaledTime,
        _ => Clock.RealTime,
    };
}

using System.Runtime.CompilerServices;

namespace Pivran.Engine;

/// <summary>Takes a number, a point or a colour from where it is to an end value.</summary>
public sealed class ValueTween<T> : Tween where T : struct
{
    readonly Func<T> read;
    readonly Action<T> write;
    readonly T goal;
    T? beforeInstantWrite, givenStart;
    Vector4 from, to;
    bool bySpeed;

    internal ValueTween(object? target, Func<T> read, Action<T> write, T goal, float duration) : base(target, duration)
    {
        this.read = read;
        this.write = write;
        this.goal = goal;
        if (Duration > 0 || IsOrphaned) return;
        beforeInstantWrite = read();
        write(goal);
    }

    /// <summary>Starts from this value, which is set at once.</summary>
    public ValueTween<T> From(T start)
    {
        givenStart = start;
        if (Duration > 0) write(start);
        return this;
    }

    /// <summary>The number given as the duration is a speed, in the value's units a second.</summary>
    public ValueTween<T> BySpeed()
    {
        bySpeed = true;
        return this;
    }

    internal override void Postpone()
    {
        if (beforeInstantWrite is { } before) write(before);
        beforeInstantWrite = null;
    }

    internal override void FixDuration()
    {
        if (bySpeed) Begin();
    }

    private protected override void Begin()
    {
        from = Pack(givenStart ?? beforeInstantWrite ?? read());
        to = Pack(goal);
        if (bySpeed && Duration > 0) Duration = Vector4.Distance(from, to) / Duration;
        bySpeed = false;
    }

    private protected override void Show(float share, int addedWays) =>
        write(Unpack((share == 1 ? to : from + (to - from) * share) + (to - from) * addedWays));

    // A number, a point and a colour are one, two and four floats in a row.
    static Vector4 Pack(T value)
    {
        var packed = Vector4.Zero;
        Unsafe.As<Vector4, T>(ref packed) = value;
        return packed;
    }

    static T Unpack(Vector4 packed) => Unsafe.As<Vector4, T>(ref packed);
}

namespace Pivran.Engine;

/// <summary>Tweens, pauses and calls on one time line. What is added no longer runs by itself.</summary>
public sealed class Sequence : Tween
{
    readonly List<(double At, Tween Tween)> parts = [];
    float lastBegin;
    double shown;

    public Sequence() : base(null, 0) => Ease = Ease.Linear;

    /// <summary>Also when everything that it moves has been destroyed.</summary>
    internal override bool IsOrphaned =>
        base.IsOrphaned || (parts.Exists(static part => part.Tween.IsOrphaned)
            && parts.TrueForAll(static part => part.Tween.IsOrphaned || part.Tween is Mark));

    /// <summary>After everything so far.</summary>
    public Sequence Then(Tween tween) => At(lastBegin = Duration, tween);

    public Sequence Then(Action? call) => Then(new Mark().OnComplete(call));

    /// <summary>Together with what was last added by <see cref="Then(Tween)"/>.</summary>
    public Sequence With(Tween tween) => At(lastBegin, tween);

    public Sequence Wait(float seconds)
    {
        lastBegin = Duration;
        Duration += Math.Max(seconds, 0);
        return this;
    }

    public Sequence At(float seconds, Action? call) => At(seconds, new Mark().OnComplete(call));

    public Sequence At(float seconds, Tween tween)
    {
        if (double.IsInfinity(tween.Length))
            throw new ArgumentException("An endless tween cannot be part of a sequence.", nameof(tween));
        Tweens.Remove(tween);
        tween.Postpone();
        tween.FixDuration();
        var at = seconds + tween.Delay;
        parts.Insert(parts.FindLastIndex(part => part.At <= at) + 1, (at, tween));
        Duration = Math.Max(Duration, (float)(at + tween.Length));
        return this;
    }

    public override void Kill()
    {
        if (!IsActive) return;
        foreach (var part in parts) part.Tween.Kill();
        base.Kill();
    }

    internal override bool ChangesAnythingUnder(SceneObject root) =>
        base.ChangesAnythingUnder(root) || parts.Exists(part => part.Tween.ChangesAnythingUnder(root));

    private protected override void Rewind() => ShowTime(-1);

    private protected override void ShowStart() => Rewind();

    private protected override void Show(float share, int addedWays) => ShowTime(share == 1 ? Duration + 1 : share * Duration);

    void ShowTime(double time)
    {
        var backwards = time < shown;
        shown = time;
        for (var i = 0; i < parts.Count && IsActive; i++)
        {
            var (at, tween) = parts[backwards ? ^(i + 1) : i];
            if (tween.IsOrphaned) continue;
            if (backwards) tween.GoBackTo(time - at);
            else tween.GoTo(time - at);
        }
    }

    /// <summary>A moment on the time line, which changes nothing and exists for its callback.</summary>
    sealed class Mark() : Tween(null, 0)
    {
        private protected override void Show(float share, int addedWays) { }
    }
}

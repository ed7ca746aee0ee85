namespace Pivran.Engine;

/// <summary>
/// A graphic that moves by itself in scaled time while it is shown: after tweens and waits, before the late hooks.
/// </summary>
public abstract class AnimatedGraphic : Graphic
{
    static readonly List<AnimatedGraphic> Shown = [];

    bool isListed;

    static AnimatedGraphic() => Runtime.OnReset(Shown.Clear);

    /// <summary>Moves on by that many seconds, as the frame loop does.</summary>
    public abstract void Advance(float seconds);

    internal static void AdvanceAll()
    {
        for (int i = 0, count = Shown.Count; i < count; i++)
            if (Shown[i].IsLive) Log.Guard(static graphic => graphic.Advance(Clock.DeltaFor(graphic.Owner)), Shown[i]);
        Shown.RemoveAll(static graphic => !(graphic.isListed = graphic.IsLive));
    }

    protected override void OnEnable()
    {
        if (!isListed) Shown.Add(this);
        isListed = true;
    }
}

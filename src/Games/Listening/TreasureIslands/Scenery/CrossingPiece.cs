namespace Pivran.Game.ZodaroviRizu;

/// <summary>
/// Scenery that travels from one point to another again and again while it is shown, until it is told to fade away.
/// </summary>
public abstract class CrossingPiece : Component
{
    [Scene] protected SceneObject pointStart, pointEnd;

    Tween? running;

    /// <summary>How long it takes to fade away once it has been told to.</summary>
    protected virtual float FadeSeconds => 3;

    protected Graphic Look => Owner.Require<Graphic>();

    protected float Alpha { set => Look.Color = Look.Color.WithAlpha(value); }

    public void StopMove()
    {
        running?.Kill();
        if (Owner.ActiveInHierarchy) running = Look.FadeTo(0, FadeSeconds).Eased(Ease.Linear);
    }

    /// <summary>One pass, from where it stands.</summary>
    protected abstract Tween Cross();

    protected override void OnEnable() => ContinueMove();

    protected override void OnDisable()
    {
        running?.Kill();
        Alpha = 0;
        if (!pointStart.IsMissing()) Owner.Position = pointStart.Position;
    }

    void ContinueMove() => running = Cross().For(Owner).OnComplete(() =>
    {
        Owner.Position = pointStart.Position;
        ContinueMove();
    });
}

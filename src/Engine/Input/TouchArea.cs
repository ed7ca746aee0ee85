namespace Pivran.Engine;

/// <summary>Takes touches on its rectangle and shows nothing.</summary>
public sealed class TouchArea : Graphic
{
    /// <summary>It takes them only on the oval inside its rectangle, as round things do whose corners would overlap.</summary>
    [Scene] bool oval;

    public TouchArea() => TakesTouches = true;

    public override bool HitTest(Vector2 screenPoint)
    {
        if (!oval) return base.HitTest(screenPoint);
        return Screen.TryToLocal(Owner, screenPoint, out var point) && (2 * (point - Owner.Rect.Center) / Owner.Size).Length() <= 1;
    }

    protected override void Draw(Painter painter) { }
}

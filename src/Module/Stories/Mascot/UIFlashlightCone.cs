namespace Pivran.Manager.Story.AIStory;

/// <summary>A beam that fades from a torch to its far edge. Its points are measured from the centre of its rectangle.</summary>
public sealed class UIFlashlightCone : Quad
{
    [Scene] Vector2 startA = new(-20, 0), startB = new(20, 0), endA = new(-150, 300), endB = new(150, 300);
    [Scene] Color innerColor = Color.White, outerColor = Color.White.WithAlpha(0);

    public void SetPoints(Vector2 startA, Vector2 startB, Vector2 endA, Vector2 endB) =>
        (this.startA, this.startB, this.endA, this.endB) = (startA, startB, endA, endB);

    protected override void Draw(Painter painter)
    {
        var centre = Owner.Rect.Center;
        (Corners[0], Colors[0]) = (centre + startB, innerColor);
        (Corners[1], Colors[1]) = (centre + startA, innerColor);
        (Corners[2], Colors[2]) = (centre + endA, outerColor);
        (Corners[3], Colors[3]) = (centre + endB, outerColor);
        base.Draw(painter);
    }
}

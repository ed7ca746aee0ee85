namespace Pivran.Engine;

/// <summary>Takes touches on its rectangle and shows nothing.</summary>
public sealed class TouchArea : Graphic
{
    public TouchArea() => TakesTouches = true;

    protected override void Draw(Painter painter) { }
}

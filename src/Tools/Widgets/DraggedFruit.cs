namespace Pivran.Tools.Widgets;

/// <summary>A piece that tells its scene what the finger does.</summary>
public sealed class DraggedFruit : DragPiece
{
    public event Action? PickedUp, Dropped;

    public Sprite? Picture => Owner.Require<Image>().Sprite;

    protected override void OnPickUp() => PickedUp?.Invoke();

    protected override void OnDrop() => Dropped?.Invoke();
}

namespace Pivran.Game.LetCount;

/// <summary>Places the pictures on the raft, as large as they fit. Behind it lies a second raft for the half of many.</summary>
[Requires(typeof(GridLayout))]
public sealed class RaftRows : Component
{
    const int MostOnOneRaft = 6;
    const float LargestScale = 1.2f, LargestScaleOfMany = 0.68f;

    /// <summary>Unseen while one raft is enough.</summary>
    [Scene] Image farRaft;

    public void MakeRoomFor(int pictures)
    {
        var grid = Owner.Require<GridLayout>();
        var isMany = pictures > MostOnOneRaft;
        grid.Rows = isMany ? 2 : 1;
        var columns = (pictures + grid.Rows - 1) / grid.Rows;
        var deck = Owner.Parent!.Width / columns;
        var scale = Math.Min(isMany ? LargestScaleOfMany : LargestScale, deck / grid.CellSize.X);
        Owner.Scale = new(scale);

        // The rows are as far apart as the rafts, and many pictures spread over half of the room that is left.
        var room = new Vector2(deck, farRaft.Owner.LocalPosition.Y - Owner.LocalPosition.Y) / scale - grid.CellSize;
        grid.Spacing = isMany ? room with { X = room.X / 2 } : Vector2.Zero;
        farRaft.FadeTo(isMany ? 1 : 0, 0.5f);
    }
}

namespace Pivran.Engine;

/// <summary>Cells of one size, filled row by row from the top left. Without a fixed count, as many columns as fit.</summary>
public sealed class GridLayout : LayoutGroup
{
    [Scene] public Vector2 CellSize { get; set => Change(ref field, value); } = new(100);
    [Scene] public Vector2 Spacing { get; set => Change(ref field, value); }

    /// <summary>The fixed number of columns, or 0.</summary>
    [Scene] public int Columns { get; set => Change(ref field, value); }

    /// <summary>The fixed number of rows, or 0. It counts only where <see cref="Columns"/> is 0.</summary>
    [Scene] public int Rows { get; set => Change(ref field, value); }

    internal override bool Sizes(Axis axis) => true;

    internal override SizeWish Measure(Axis axis)
    {
        var size = Extent(axis, Shape()) + PaddingAlong(axis);
        return new(size, size);
    }

    internal override void Apply(Axis axis)
    {
        var shape = Shape();
        var start = AlignedStart(axis, Extent(axis, shape));
        for (int i = 0, cell = 0; i < Owner.Children.Count; i++)
        {
            if (!Layout.TakesPart(Owner.Children[i])) continue;
            var (row, column) = Math.DivRem(cell++, shape.Columns);
            var offset = (CellSize + Spacing) * new Vector2(column, row);
            Place(Owner.Children[i], axis, start + offset.Along(axis), CellSize.Along(axis));
        }
    }

    float Extent(Axis axis, (int Columns, int Rows) shape) =>
        Math.Max(((CellSize + Spacing) * new Vector2(shape.Columns, shape.Rows) - Spacing).Along(axis), 0);

    (int Columns, int Rows) Shape()
    {
        var cells = 0;
        for (var i = 0; i < Owner.Children.Count; i++)
            if (Layout.TakesPart(Owner.Children[i])) cells++;
        if (cells == 0) return (0, 0);

        var columns = Columns > 0 ? Columns
            : Rows > 0 ? (cells + Rows - 1) / Rows
            : (int)((Room(Axis.Horizontal) + Spacing.X + 0.01f) / (CellSize.X + Spacing.X));
        columns = Math.Clamp(columns, 1, cells);
        return (columns, (cells + columns - 1) / columns);
    }
}

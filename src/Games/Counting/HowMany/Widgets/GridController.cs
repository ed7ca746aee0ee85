namespace Pivran.Game.HowMany;

/// <summary>Spreads any number of pictures evenly over the table.</summary>
public static class GridController
{
    const int MaxRows = 4;

    /// <summary>The largest side of a cell, despite its name.</summary>
    const float MinCellSize = 100;

    const float MinSpacing = 10;

    public static void AdjustGridSpacing(Vector2 table, int count, GridLayout grid)
    {
        var rows = Math.Min(MaxRows, (count + MaxRows - 1) / MaxRows);
        var cells = new Vector2((count + rows - 1) / rows, rows);
        grid.Rows = rows;
        grid.CellSize = Vector2.Min(table / cells, new(MinCellSize));
        grid.Spacing = Vector2.Max(table / cells - grid.CellSize, new(MinSpacing));
    }
}

namespace Pivran.Game.HowMany;

/// <summary>Spreads any number of pictures evenly over the cloth.</summary>
public static class GridController
{
    const int MaxRows = 4;

    /// <summary>The largest side of a cell, despite its name.</summary>
    const float MinCellSize = 100;

    const float MinSpacing = 10;

    public static void AdjustGridSpacing(Vector2 table, int count, GridLayout grid)
    {
        var rows = Math.Min(MaxRows, (count + MaxRows - 1) / MaxRows);
        var room = table / new Vector2((count + rows - 1) / rows, rows);
        var cell = Vector2.Min(room, new(MinCellSize));
        SetGridLayout(rows, cell, Vector2.Max(room - cell, new(MinSpacing)), grid);
    }

    static void SetGridLayout(int rows, Vector2 cell, Vector2 spacing, GridLayout grid)
    {
        grid.Rows = rows;
        grid.CellSize = cell;
        grid.Spacing = spacing;
    }
}

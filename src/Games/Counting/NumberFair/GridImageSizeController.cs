namespace Pivran.Game.ZorezudOvozove;

/// <summary>The things to count: the fewer they are, the bigger.</summary>
public sealed class GridImageSizeController : Component
{
    const int Columns = 3;
    const float LeastSpacing = 8, FilledShare = 0.92f;

    [Scene] GridLayout grid;
    [Scene] List<Image> listItem;

    int itemCount;
    Vector2 fullScale;

    public void SetItemCount(int count) => itemCount = count;

    public void SetImagelistItem(Sprite? picture)
    {
        foreach (var item in listItem.Take(itemCount)) item.Sprite = picture;
    }

    /// <summary>Shows or hides the images that this turn does not use.</summary>
    public void SetActiveItems(bool isActive)
    {
        foreach (var item in listItem.Skip(itemCount)) item.Owner.SetActive(isActive);
    }

    public void UpdateGridCellSize()
    {
        grid.Columns = Columns;
        grid.CellSize = itemCount switch { <= 1 => new(455, 305), 2 => new(302, 202), _ => new(203, 136) };

        // The tray is made for three rows: a fourth makes everything smaller, and fewer leave room around their cells.
        var rows = (itemCount + Columns - 1) / Columns;
        var spacing = Math.Max(LeastSpacing, Owner.Size.Y / rows - grid.CellSize.Y);
        grid.Spacing = new(0, spacing);
        Owner.Scale = fullScale * Math.Min(1, Owner.Size.Y / (rows * grid.CellSize.Y + (rows - 1) * spacing));
        foreach (var item in listItem.Take(itemCount)) FillRoom(item, grid.CellSize, grid.Spacing);
    }

    public void FadeItems(float endValue, float duration)
    {
        foreach (var item in listItem.Take(itemCount)) item.FadeTo(endValue, duration).Eased(Ease.Linear);
    }

    public void SetEnableGrid(bool isEnable)
    {
        grid.Enabled = isEnable;
        if (!isEnable) CentreLastRow();
    }

    protected override void OnWake() => fullScale = Owner.Scale;

    /// <summary>Lets the picture grow beyond its cell, to nearly all of the room.</summary>
    static void FillRoom(Image item, Vector2 cell, Vector2 spacing)
    {
        if (item.Sprite is not { } picture) return;
        item.Owner.Scale = new(Math.Max(1, FilledShare * FitIn(cell + spacing) / FitIn(cell)));

        float FitIn(Vector2 box) => Math.Min(box.X / picture.Size.X, box.Y / picture.Size.Y);
    }

    /// <summary>The grid fills its rows from the left.</summary>
    void CentreLastRow()
    {
        var row = listItem.Take(itemCount).TakeLast(itemCount % Columns).Select(item => item.Owner).ToList();
        var offset = row.Sum(item => item.LocalPosition.X) / Math.Max(row.Count, 1);
        foreach (var item in row) item.LocalPosition -= new Vector2(offset, 0);
    }
}

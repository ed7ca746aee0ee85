namespace Pivran.Manager.Home;

/// <summary>One row of a grid.</summary>
public abstract class CellView<T> : ListCell where T : DataContentItem
{
    /// <summary>The row's slots, from left to right.</summary>
    [Scene] protected RowCellView<T>[] rowCellViews;

    public override void RefreshCellView()
    {
        foreach (var slot in rowCellViews)
            slot.OrNull()?.RefreshCellView();
    }

    public virtual void SetData(IReadOnlyList<DataGridCell<T>> data, int startingIndex, IContentClickHandler? clickHandler)
    {
        foreach (var (place, slot) in rowCellViews.Index())
        {
            var entry = data.ElementAtOrDefault(startingIndex + place) as DataContentItemWrapper<T>;
            slot.Owner.SetActive(entry is not null);
            if (entry is not null)
                slot.SetData(entry.Item, clickHandler);
        }
    }
}

using Pivran.Manager.Home.Search;

namespace Pivran.Manager.Home;

/// <summary>One section of a feed: a cell of the vertical list, and the source of a horizontal list of its own.</summary>
public abstract class FeedRow : ListCell, IListSource
{
    protected IContentClickHandler? clickHandler;
    protected IFeedNavigationHandler? navigationHandler;

    /// <summary>Shared with the feed's list.</summary>
    protected DataFeedSection? sectionData;

    public abstract RecycledList Tiles { get; }

    public virtual void SetData(DataFeedSection section, IContentClickHandler? clicks, IFeedNavigationHandler? navigation)
    {
        sectionData = section;
        clickHandler = clicks;
        navigationHandler = navigation;
    }

    public override void RefreshCellView() => Tiles.RefreshVisibleCells();

    public int GetNumberOfCells(RecycledList list) => sectionData?.Items.Count ?? 0;

    public abstract float GetCellViewSize(RecycledList list, int index);

    public abstract ListCell? GetCellView(RecycledList list, int index);

    protected DataContentItem? ItemAt(int index) => sectionData?.Items.ElementAtOrDefault(index);

    /// <summary>A view of the template that shows the item. Null if the template is for another kind of item.</summary>
    protected ListCell? Tile<T>(ListCell template, T item, string name) where T : DataContentItem
    {
        if (Tiles.GetCellView(template) is not RowCellView<T> tile)
            return null;

        tile.Owner.Name = name;
        tile.SetData(item, clickHandler);
        return tile;
    }
}

using Pivran.Manager.Home.Search;

namespace Pivran.Manager.Home;

/// <summary>A row of a home's feed. It stays where the child has dragged it, also while it is off the screen.</summary>
public abstract class HomeCellViewSection : FeedRow
{
    [Scene] protected RecycledList horizontalScroller;
    [Scene] protected ListCell contentItemCellViewTemplate;
    [Scene] protected float contentItemCellViewSize;
    [Scene] SeeMoreTile? seeMoreCellViewTemplate;
    [Scene] float seeMoreCellViewSize;

    public override RecycledList Tiles => horizontalScroller;

    public override void SetData(DataFeedSection section, IContentClickHandler? clicks, IFeedNavigationHandler? navigation)
    {
        var isKnown = section == sectionData && clicks == clickHandler;
        base.SetData(section, clicks, navigation);
        if (isKnown)
            RefreshCellView();
        else
            horizontalScroller.Source = this;
    }

    public override float GetCellViewSize(RecycledList list, int index) =>
        ItemAt(index) is SeeMoreModel or VideoSeeMoreModel ? seeMoreCellViewSize : contentItemCellViewSize;

    protected ListCell? SeeMore(DataContentItem model, string name)
    {
        if (seeMoreCellViewTemplate is null)
            return null;

        var tile = horizontalScroller.GetCellView(seeMoreCellViewTemplate);
        tile.Owner.Name = name;
        tile.SetData(model, clickHandler);
        return tile;
    }
}

/// <summary>A row of topics.</summary>
public abstract class TopicHomeCellViewSection : HomeCellViewSection
{
    public override ListCell? GetCellView(RecycledList list, int index) =>
        ItemAt(index) is Topic topic ? Tile(contentItemCellViewTemplate, topic, $"Topic {index}") : null;
}

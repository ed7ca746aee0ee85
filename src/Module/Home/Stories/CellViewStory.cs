/*
 * Fills a row of stories through the base grid, then keeps the tooltip marker on the first story's
 * tile. SetData both attaches and removes the marker, so a row that is given other data does not
 * keep it.
 */
using Pivran.Support.Tooltips;

namespace Pivran.Manager.Home.Story;

/// <summary>A row of stories. The grid's first story is the one that tooltips point at.</summary>
public sealed class CellViewStory : CellView<DataStory>
{
    const string FirstStory = "home_first_story";

    public override void SetData(
        IReadOnlyList<DataGridCell<DataStory>> data, int startingIndex, IContentClickHandler? clickHandler)
    {
        base.SetData(data, startingIndex, clickHandler);
        var tile = rowCellViews[0].Owner;
        // A leading header takes index 0, so the first story is then at 1.
        var firstItemIndex = data is [DataContentHeader<DataStory>, ..] ? 1 : 0;
        var startsWithStory =
            data.ElementAtOrDefault(startingIndex) is DataContentItemWrapper<DataStory> { Item.IsPlaceholder: false };
        if (startingIndex == firstItemIndex && startsWithStory && tile.ActiveInHierarchy)
            TooltipTarget.Attach(tile, FirstStory);
        else if (tile.Get<TooltipTarget>() is { TargetId: FirstStory } target)
            target.RemoveNow();
    }
}

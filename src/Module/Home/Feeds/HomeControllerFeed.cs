using Pivran.Manager.Home.Search;

namespace Pivran.Manager.Home;

/// <summary>The feed of a home. A section without items stays in the list, but takes no room.</summary>
public abstract class HomeControllerFeed : ControllerFeed
{
    public void RefreshItems() => scroller.RefreshVisibleCells();

    public override void ClearData()
    {
        data.ForEach(section => section.Items.Clear());
        scroller.Clear();
        scroller.Reload();
    }

    public override float GetCellViewSize(RecycledList list, int index) =>
        data[index].Items.Count == 0 ? 0 : base.GetCellViewSize(list, index);

    public override ListCell? GetCellView(RecycledList list, int index)
    {
        if (data[index].Items.Count == 0 || base.GetCellView(list, index) is not { } row)
            return null;

        row.Owner.Name = NameOf(row);
        return row;
    }

    protected abstract string NameOf(ListCell row);
}

namespace Pivran.Engine;

/// <summary>Answers the three questions of a <see cref="RecycledList"/>.</summary>
public interface IListSource
{
    int GetNumberOfCells(RecycledList list);

    /// <summary>The cell's length along the list; across it, a cell fills the list.</summary>
    float GetCellViewSize(RecycledList list, int index);

    /// <summary>Takes a view with <see cref="RecycledList.GetCellView{T}"/> and fills it. Null leaves a gap.</summary>
    ListCell? GetCellView(RecycledList list, int index);
}

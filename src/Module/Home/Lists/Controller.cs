namespace Pivran.Manager.Home;

/// <summary>Shows a flat list of entries as a grid: a cell of the recycled list is the header or one row of items.</summary>
public abstract class Controller<T> : Component, IListSource where T : DataContentItem
{
    [Scene] protected RecycledList scroller;
    [Scene] protected CellView<T> cellViewTemplate;
    [Scene] protected float cellViewSize;
    [Scene] protected HeaderCellView<T>? headerTemplate;
    [Scene] protected float headerSize;
    [Scene] protected int numberOfCellsPerRow = 1;

    protected List<DataGridCell<T>>? data;

    public IReadOnlyList<DataGridCell<T>>? Data => data;

    public IContentClickHandler? ClickHandler { get; private set; }

    int HeaderRows => data is [DataContentHeader<T>, ..] ? 1 : 0;

    /// <summary>Reaches the rows that are filled from now on.</summary>
    public void SetClickHandler(IContentClickHandler? handler) => ClickHandler = handler;

    /// <summary>Lets an empty list show its header row.</summary>
    public virtual void CreateHeader()
    {
        data ??= [];
        if (data.Count == 0)
            data.Add(new DataContentHeader<T>());
    }

    public virtual int GetNumberOfCells(RecycledList list) =>
        data is null ? 0 : HeaderRows + (int)Math.Ceiling((data.Count - HeaderRows) / (double)numberOfCellsPerRow);

    public float GetCellViewSize(RecycledList list, int index) => index < HeaderRows ? headerSize : cellViewSize;

    public virtual ListCell? GetCellView(RecycledList list, int index)
    {
        if (index < HeaderRows)
            return GetHeaderView(list);

        var start = numberOfCellsPerRow * (index - HeaderRows) + HeaderRows;
        var row = list.GetCellView(cellViewTemplate);
        row.Owner.Name = $"Cell {start}";
        row.SetData(data!, start, ClickHandler);
        return row;
    }

    HeaderCellView<T>? GetHeaderView(RecycledList list)
    {
        if (headerTemplate is null)
            return null;

        var header = list.GetCellView(headerTemplate);
        header.Owner.Name = "Header";
        header.SetData((DataContentHeader<T>)data![0]);
        return header;
    }
}

namespace Pivran.Manager.Home;

/// <summary>A grid that is filled page by page, whatever its kind of content.</summary>
public abstract class ContentGrid<T> : Controller<T> where T : DataContentItem
{
    bool showsRemovedEntries;

    public List<T> Items => [.. (data ?? []).OfType<DataContentItemWrapper<T>>().Select(entry => entry.Item)];

    public RecycledList GetScroller() => scroller;

    public void LoadData(IEnumerable<T> items, string? headerTitle)
    {
        data = string.IsNullOrEmpty(headerTitle) ? [] : [new DataContentHeader<T>(headerTitle)];
        data.AddRange(Wrap(items));
        Reload(keepPosition: false);
    }

    public void ClearData()
    {
        data?.Clear();
        Reload(keepPosition: false);
    }

    /// <summary>A fling neither jumps nor stops.</summary>
    public void AddData(IEnumerable<T> items)
    {
        (data ??= []).AddRange(Wrap(items));
        Reload(keepPosition: true);
    }

    public void RemoveData(IEnumerable<DataGridCell<T>> entries)
    {
        foreach (var entry in entries.ToArray())
            data?.Remove(entry);
        Reload(keepPosition: false);
    }

    /// <summary>
    /// Removes those among the last entries. The grid follows late in the frame, so that a page can take their place
    /// without the list getting shorter under the child's finger in between.
    /// </summary>
    public void RemovePlaceholders(int count)
    {
        if (data is null)
            return;

        var first = Math.Max(data.Count - count, 0);
        for (var index = data.Count - 1; index >= first; index--)
        {
            if (data[index] is not DataContentItemWrapper<T> { Item.IsPlaceholder: true })
                continue;
            data.RemoveAt(index);
            showsRemovedEntries = true;
        }
    }

    protected override void OnStart() => scroller.Source = this;

    protected override void OnLateFrame()
    {
        if (showsRemovedEntries)
            Reload(keepPosition: true);
    }

    /// <summary>Replaces each item by what the look-up knows under its id, if anything, and redraws in place.</summary>
    protected void RefreshItems(Func<string, T?> lookup)
    {
        if (data is null)
            return;

        var replaced = false;
        for (var index = 0; index < data.Count; index++)
        {
            if (data[index] is not DataContentItemWrapper<T> entry || entry.Item.NewerObject(lookup) is not { } fresh)
                continue;
            data[index] = new DataContentItemWrapper<T>(fresh);
            replaced = true;
        }

        // A redraw shows the object that a tile already holds; another object has to be handed to it.
        if (replaced)
            Reload(keepPosition: true);
        else
            scroller.RefreshVisibleCells();
    }

    /// <returns>The removed items, in the order of the grid.</returns>
    public List<T> RemoveItems(IEnumerable<string> ids)
    {
        if (data is null)
            return [];

        HashSet<string> doomed = [.. ids];
        var removed = Items.FindAll(item => doomed.Contains(item.Id));
        data.RemoveAll(entry => entry is DataContentItemWrapper<T> wrapper && doomed.Contains(wrapper.Item.Id));
        Reload(keepPosition: true);
        return removed;
    }

    static IEnumerable<DataGridCell<T>> Wrap(IEnumerable<T> items) => items.Select(item => new DataContentItemWrapper<T>(item));

    void Reload(bool keepPosition)
    {
        showsRemovedEntries = false;
        scroller.Reload(keepPosition);
    }
}

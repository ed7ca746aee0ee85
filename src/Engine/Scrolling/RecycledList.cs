namespace Pivran.Engine;

/// <summary>
/// A list of any length that has views only for the cells on screen. Positions count from its start, the top or the left.
/// A class derived from <see cref="ScrollArea"/> that stands before it on the object is used in place of the plain one.
/// </summary>
[Requires(typeof(ScrollArea))]
public sealed partial class RecycledList : Component
{
    readonly List<(float Start, float Size)> cells = [];
    readonly CellPool pool = new();

    /// <summary>The views of the cells from <see cref="firstShown"/> on; null is a gap.</summary>
    readonly List<ListCell?> shown = [];

    /// <summary>The views that the source has taken for the cell that it is being asked for.</summary>
    readonly List<ListCell> taken = [];

    int firstShown, asking = -1;
    bool updating, reloadIsDue, dueReloadRewinds;
    float reportedPosition;

    /// <summary>Once in each frame in which the position changed.</summary>
    public event Action<RecycledList>? Scrolled;

    /// <summary>A view came on screen or left it: see <see cref="ListCell.IsShown"/>.</summary>
    public event Action<ListCell>? CellVisibilityChanged;

    [Scene] public Axis Direction { get; set; } = Axis.Vertical;
    [Scene] public float Spacing { get; set; }
    [Scene] public Insets Padding { get; set; }

    /// <summary>Setting it reloads.</summary>
    public IListSource? Source
    {
        get;
        set
        {
            field = value;
            Reload();
        }
    }

    /// <summary>Does the scrolling; switch its axis off to keep fingers from moving the list.</summary>
    public ScrollArea Area => field ??= SetUpArea();

    public int Count => cells.Count;
    public float ViewportSize => Area.Viewport.Size.Along(Direction);
    public float ContentSize => Content.Size.Along(Direction);

    /// <summary>The position at the end.</summary>
    public float ScrollSize => Math.Max(ContentSize - ViewportSize, 0);

    /// <summary>The point of the content at the viewport's leading edge. Setting it leaves the velocity alone.</summary>
    public float ScrollPosition
    {
        get => Area.Offset.Along(Direction);
        set
        {
            Area.SetOffset(Direction, Math.Clamp(value, 0, ScrollSize));
            UpdateViews();
        }
    }

    /// <summary>0 at the start and 1 at the end, whatever the direction.</summary>
    public float NormalizedPosition
    {
        get => ScrollSize > 0 ? Math.Clamp(ScrollPosition / ScrollSize, 0, 1) : 0;
        set => ScrollPosition = value * ScrollSize;
    }

    /// <summary>In units a second, positive towards the end.</summary>
    public float LinearVelocity
    {
        get => Direction == Axis.Vertical ? Area.Velocity.Y : -Area.Velocity.X;
        set => Area.Velocity = Direction == Axis.Vertical ? new(0, value) : new(-value, 0);
    }

    public int FirstVisibleIndex => Math.Min(VisibleCells().First, Math.Max(Count - 1, 0));

    /// <summary>The views on screen, in the order of their cells.</summary>
    public IEnumerable<ListCell> VisibleViews => shown.OfType<ListCell>();

    SceneObject Content => Area.Content!;

    /// <summary>Asks the source anew and goes to the start; or stays, and lets a fling run on, as appending needs.</summary>
    public void Reload(bool keepPosition = false)
    {
        if (updating)
        {
            reloadIsDue = true;
            dueReloadRewinds |= !keepPosition;
            return;
        }

        reloadIsDue = false;
        dueReloadRewinds = false;
        RecycleAll();
        MeasureCells();
        if (!keepPosition) Area.StopMovement();
        ScrollPosition = keepPosition ? ScrollPosition : 0;
    }

    /// <summary>Lets the views on screen draw their cells again, without asking the source.</summary>
    public void RefreshVisibleCells()
    {
        foreach (var view in VisibleViews.ToArray()) view.RefreshCellView();
    }

    /// <summary>Destroys all views, shown and pooled. The list is empty until the next reload.</summary>
    public void Clear()
    {
        RecycleAll();
        pool.Clear();
        cells.Clear();
    }

    /// <summary>The view of a cell, or null when the cell is off screen or a gap.</summary>
    public ListCell? ViewOf(int index)
    {
        UpdateViews();
        return shown.ElementAtOrDefault(index - firstShown);
    }

    /// <summary>The position at which the cell's leading edge meets the viewport's.</summary>
    public float StartOf(int index) => CellAt(index).Start;

    /// <summary>For the source: a view of the template, recycled or new, already shown and of its cell's size.</summary>
    public T GetCellView<T>(T template) where T : ListCell
    {
        var view = pool.Take(template, Content);
        if (asking >= 0)
        {
            taken.Add(view);
            Place(view, asking);
        }

        view.Owner.SetActive(true);
        return (T)view;
    }

    protected override void OnWake() => _ = Area;

    protected override void OnStart() => UpdateViews();

    protected override void OnLateFrame()
    {
        if (reloadIsDue) Reload(keepPosition: !dueReloadRewinds);
        UpdateViews();
        if (ScrollPosition == reportedPosition) return;
        reportedPosition = ScrollPosition;
        Scrolled.Raise(this);
    }

    (float Start, float Size) CellAt(int index) => Count == 0 ? (0, 0) : cells[Math.Clamp(index, 0, Count - 1)];

    ScrollArea SetUpArea()
    {
        var area = Owner.GetOrAdd<ScrollArea>();
        if (Direction == Axis.Vertical) area.Horizontal = false;
        else area.Vertical = false;

        area.Content ??= new SceneObject("Content", Owner);
        area.Content.Stretch();
        AnchorAtStart(area.Content);
        area.Content.Pivot = Vector2.UnitY;
        return area;
    }

    void AnchorAtStart(SceneObject part) =>
        (part.AnchorMin, part.AnchorMax) =
            Direction == Axis.Vertical ? (Vector2.UnitY, Vector2.One) : (Vector2.Zero, Vector2.UnitY);

    void MeasureCells()
    {
        cells.Clear();
        var (start, endPadding) = Direction == Axis.Vertical ? (Padding.Top, Padding.Bottom) : (Padding.Left, Padding.Right);
        var count = Source?.GetNumberOfCells(this) ?? 0;
        for (var index = 0; index < count; index++)
        {
            cells.Add((start, Math.Max(Source!.GetCellViewSize(this, index), 0)));
            start += cells[index].Size + Spacing;
        }

        Content.SetSize(Direction, count > 0 ? start - Spacing + endPadding : 0);
    }

    (int First, int End) VisibleCells()
    {
        var (from, to) = (ScrollPosition, ScrollPosition + ViewportSize);
        var (first, end) = (0, Count);
        while (first < end)
        {
            var middle = (first + end) / 2;
            if (cells[middle].Start + cells[middle].Size <= from) first = middle + 1;
            else end = middle;
        }

        while (end < Count && cells[end].Start < to) end++;
        return (first, end);
    }

    /// <summary>A hidden list makes no views: they would be filled before they have woken.</summary>
    void UpdateViews()
    {
        if (updating || !Owner.ActiveInHierarchy) return;
        updating = true;
        var (first, end) = VisibleCells();
        while (shown.Count > 0 && firstShown < first) Recycle(0);
        while (shown.Count > 0 && firstShown + shown.Count > end) Recycle(shown.Count - 1);
        if (shown.Count == 0) firstShown = first;

        while (firstShown > first) Show(--firstShown, atFront: true);
        while (firstShown + shown.Count < Math.Min(end, Count)) Show(firstShown + shown.Count, atFront: false);
        updating = false;
    }

    void Show(int index, bool atFront)
    {
        var view = Ask(index);

        // A source that failed, or thought better of it, must not leave a view standing in the gap.
        foreach (var spare in taken)
            if (spare != view) pool.Return(spare);
        taken.Clear();

        shown.Insert(atFront ? 0 : shown.Count, view);
        if (view is null) return;
        view.Owner.SetParent(Content, keepWorldPlacement: false);
        view.Owner.SiblingIndex = atFront ? 0 : int.MaxValue;
        Place(view, index);
        view.IsShown = true;
        CellVisibilityChanged.Raise(view);
    }

    ListCell? Ask(int index)
    {
        asking = index;
        try
        {
            return Source?.GetCellView(this, index);
        }
        catch (Exception failure)
        {
            Log.Exception(failure);
            return null;
        }
        finally
        {
            asking = -1;
        }
    }

    void Place(ListCell view, int index)
    {
        var (start, size) = CellAt(index);
        view.Index = index;
        AnchorAtStart(view.Owner);
        (view.Owner.OffsetMin, view.Owner.OffsetMax) = Direction == Axis.Vertical
            ? (new Vector2(Padding.Left, -start - size), new Vector2(-Padding.Right, -start))
            : (new Vector2(start, Padding.Bottom), new Vector2(start + size, -Padding.Top));
    }

    void RecycleAll()
    {
        // A listener that asks for a view meanwhile must not bring back the one that has just gone.
        var wasUpdating = updating;
        updating = true;

        // From the last to the first: the pool then hands each view back to the cell that it showed.
        while (shown.Count > 0) Recycle(shown.Count - 1);
        updating = wasUpdating;
    }

    void Recycle(int place)
    {
        var view = shown[place];
        shown.RemoveAt(place);
        if (place == 0) firstShown++;
        if (view.IsMissing()) return;
        view.IsShown = false;
        CellVisibilityChanged.Raise(view);
        pool.Return(view);
    }
}

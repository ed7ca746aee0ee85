using Pivran.Manager.Home.AudioBook;
using Pivran.Manager.Home.Story;
using Pivran.Manager.Home.Video;

namespace Pivran.Manager.Home.Search;

/// <summary>Which template shows a kind of section, and how high its row is.</summary>
[Scene]
public sealed class CellViewConfig
{
    public string TypeIdentifier { get; set; } = "";
    public float Size { get; set; }
    public FeedRow? CellViewTemplate { get; set; }
}

/// <summary>The source of a vertical list whose cells are whole sections.</summary>
public class ControllerFeed : Component, IListSource
{
    const float DefaultSize = 100;

    TaggedLog log => field ??= new($"[{GetType().Name}]");

    [Scene] protected RecycledList scroller;
    [Scene] List<CellViewConfig> cellViewConfigs = [];

    protected List<DataFeedSection> data = [];

    readonly Dictionary<string, CellViewConfig> cellViewDictionary = [];
    IContentClickHandler? clickHandler;
    IFeedNavigationHandler? navigationHandler;
    bool isInitialized;

    public RecycledList Scroller => scroller;

    public IReadOnlyList<DataFeedSection> Sections => data;

    public void Initialize()
    {
        if (isInitialized)
            return;

        isInitialized = true;
        foreach (var config in cellViewConfigs.Where(config => config is { TypeIdentifier.Length: > 0, CellViewTemplate: { } }))
            cellViewDictionary[config.TypeIdentifier] = config;
        scroller.Source = this;
    }

    /// <summary>Reaches the rows that are filled from now on.</summary>
    public void SetClickHandler(IContentClickHandler? handler) => clickHandler = handler;

    public void SetNavigationHandler(IFeedNavigationHandler? handler) => navigationHandler = handler;

    /// <summary>Replaces the sections in place: the feed neither jumps nor stops.</summary>
    public void LoadData(IEnumerable<DataFeedSection> sections)
    {
        Initialize();
        data = [.. sections];
        scroller.Reload(keepPosition: true);
    }

    /// <summary>Starts from the top, with new views.</summary>
    public void SetData(IEnumerable<DataFeedSection> sections)
    {
        Initialize();
        data = [.. sections];
        scroller.Clear();
        scroller.Reload();
    }

    public virtual void ClearData() { }

    public void RefreshStories(Func<string, DataStory?> lookup) => Refresh(lookup);

    public void RefreshVideos(Func<string, DataVideo?> lookup) => Refresh(lookup);

    public void RefreshAudioBooks(Func<string, DataAudioBook?> lookup) => Refresh(lookup);

    public int GetNumberOfCells(RecycledList list) => data.Count;

    public virtual float GetCellViewSize(RecycledList list, int index) => ConfigAt(index, "default size")?.Size ?? DefaultSize;

    public virtual ListCell? GetCellView(RecycledList list, int index)
    {
        if (ConfigAt(index, "null") is not { CellViewTemplate: { } template })
            return null;

        var row = list.GetCellView(template);
        row.SetData(data[index], clickHandler, navigationHandler);
        return row;
    }

    protected override void OnWake() => Initialize();

    CellViewConfig? ConfigAt(int index, string fallback)
    {
        var kind = data[index].SectionTypeIdentifier;
        if (!cellViewDictionary.TryGetValue(kind, out var config))
            log.Error($"No CellViewConfig found for TypeIdentifier: {kind}. Returning {fallback}.");
        return config;
    }

    void Refresh<T>(Func<string, T?> lookup) where T : DataContentItem
    {
        var replaced = false;
        foreach (var items in data.Select(section => section.Items))
        {
            for (var index = 0; index < items.Count; index++)
            {
                if (items[index] is not T item || item.NewerObject(lookup) is not { } fresh)
                    continue;
                items[index] = fresh;
                replaced = true;
            }
        }

        // A redraw shows the object that a tile already holds; another object has to be handed to it.
        if (!replaced)
        {
            scroller.RefreshVisibleCells();
            return;
        }

        foreach (var row in scroller.VisibleViews.OfType<FeedRow>())
            row.Tiles.Reload(keepPosition: true);
    }
}

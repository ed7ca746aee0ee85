using Pivran.Course;
using Pivran.Support;
using PivranBase.Observer;

namespace Pivran.Manager.Home;

/// <summary>A home screen around one paged grid. It neither loads nor navigates: it asks on the bus.</summary>
/// <param name="itemButton">What a tap on an item raises.</param>
public abstract class GridScreenController<T>(TypeHome home, TypeButton itemButton)
    : ScreenServiceController, IContentClickHandler where T : DataContentItem, new()
{
    const float LoadMoreThreshold = 0.9f;

    TaggedLog log => field ??= new($"[{GetType().Name}]");

    [Scene] ScrollToTopButton? scrollToTopButton;

    public abstract ContentGrid<T> Grid { get; }

    /// <summary>Appends those that are not shown yet.</summary>
    public void AddUnseen(List<T> items)
    {
        var shown = Grid.Items.Select(item => item.Id).ToHashSet();
        if (items.FindAll(item => !shown.Contains(item.Id)) is { Count: > 0 } unseen)
            Grid.AddData(unseen);
    }

    public void ShowPlaceholders(int count) =>
        Grid.AddData(Enumerable.Range(0, count).Select(_ => new T { IsPlaceholder = true }));

    public void HidePlaceholders(int count) => Grid.RemovePlaceholders(count);

    public virtual void OnContentItemClicked(DataContentItem item)
    {
        if (item is T)
            ObserverManager.TriggerEvent(new ButtonChannel(itemButton, item));
        else
            DebugPivran.LogWarning(() => $"Item is not a {typeof(T).Name}");
    }

    /// <summary>Replaces the content and scrolls to the top. An empty list has no header either.</summary>
    protected void SetItems(List<T>? items, string itemName, bool withHeader = false)
    {
        Grid.ClearData();
        if (items is not { Count: > 0 })
        {
            log.Info($"{itemName} list is empty.");
            return;
        }

        if (withHeader)
            Grid.CreateHeader();
        Grid.AddData(items);
    }

    protected override void OnStart()
    {
        Initialize();
        scrollToTopButton?.SetScroller(Grid.GetScroller());
    }

    protected override void OnDestroy() => Grid.GetScroller().Scrolled -= OnScrolled;

    protected virtual void Initialize()
    {
        Grid.SetClickHandler(this);
        Grid.GetScroller().Scrolled += OnScrolled;
    }

    void OnScrolled(RecycledList list)
    {
        if (list.NormalizedPosition >= LoadMoreThreshold)
            ObserverManager.TriggerEvent(new ButtonChannel(TypeButton.LoadMoreDataHome, home));
    }
}

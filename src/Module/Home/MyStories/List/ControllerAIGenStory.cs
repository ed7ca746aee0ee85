using System.Diagnostics.CodeAnalysis;
using Pivran.Config;
using Pivran.Model;
using Pivran.Service.Helper;
using PivranBase.Observer;

namespace Pivran.Manager.Home.AIStories;

public enum HomeAIGenStoryState { Normal, Cleanup }

public sealed class CellViewAIGenStory : CellView<DataAIGenStoryItem>;

public sealed class HeaderCellViewAIGenStory : HeaderCellView<DataAIGenStoryItem>;

/// <summary>The list of "My stories". It stands between its tiles and the screen, since in cleanup mode a tap selects.</summary>
public sealed class ControllerAIGenStory : ContentGrid<DataAIGenStoryItem>, IContentClickHandler,
    EventListener<AIGenStoryCleanupModeChannel>, EventListener<AIGenStoryDeleteSelectedRequestChannel>,
    EventListener<AIGenStoryCreationStatusChangedChannel>
{
    const string HeaderTitle = "placeholder";
    const float LOAD_MORE_THRESHOLD = 0.8f;
    const float CONTENT_APPEAR_DURATION = 0.3f, CONTENT_APPEAR_STAGGER = 0.06f, CONTENT_APPEAR_START_SCALE = 0.95f;

    static readonly TaggedLog log = new("[ControllerAIGenStory]");

    [Scene] float comingSoonHeaderSize;

    HomeAIGenStoryState mode;
    IContentClickHandler? screenHandler;
    Func<Task>? loadMore;
    float defaultHeaderSize;
    bool isLoading;
    bool isCreateItemShown = true;

    public bool IsInCleanupMode => mode == HomeAIGenStoryState.Cleanup;

    IEnumerable<DataAIGenStoryUi> Stories => Items.OfType<DataAIGenStoryUi>();

    public new void SetClickHandler(IContentClickHandler? handler)
    {
        screenHandler = handler;
        base.SetClickHandler(this);
    }

    public void SetLoadMoreCallback(Func<Task> operation) => loadMore = operation;

    public List<string> GetSelectedStoryIds() =>
        [.. Stories.Where(story => story is { IsSelected: true, IsPlaceholder: false }).Select(story => story.Id)];

    public int GetSelectedCount() => GetSelectedStoryIds().Count;

    public void SetData(List<AIGenStory> stories, bool showCreateItem)
    {
        headerSize = AIGenStoryConfig.IsComingSoon && comingSoonHeaderSize > 0 ? comingSoonHeaderSize : defaultHeaderSize;
        isCreateItemShown = showCreateItem && !AIGenStoryConfig.IsComingSoon;
        isLoading = false;
        var items = ItemsOf(stories);
        LoadData(isCreateItemShown ? items.Prepend(new DataAIGenStoryCreateItem()) : items, HeaderTitle);
    }

    public void AddData(List<AIGenStory> stories)
    {
        if (stories.Count > 0)
            AddData(ItemsOf(stories));
    }

    public new void ClearData()
    {
        isLoading = false;
        base.ClearData();
    }

    public void InsertStoryAtStart(AIGenStory? story)
    {
        if (!CanTake(story, "insert"))
            return;

        if (data is [])
            SetData([], isCreateItemShown);

        var index = isCreateItemShown ? 2 : 1;
        data!.Insert(index, new DataContentItemWrapper<DataAIGenStoryItem>(DataAIGenStoryUi.FromDomain(story)));
        scroller.Reload(keepPosition: true);
        log.Info($"Inserted story {story.Id} at index {index}");
    }

    public void UpdateStoryInList(AIGenStory? story)
    {
        if (!CanTake(story, "update"))
            return;

        if (Stories.FirstOrDefault(shown => shown.Id == story.Id) is not { } old)
        {
            log.Warning($"Story {story.Id} not found in data list, cannot update");
            return;
        }

        var fresh = DataAIGenStoryUi.FromDomain(story);
        fresh.IsSelected = old.IsSelected;
        RefreshItems(id => id == fresh.Id ? fresh : null);
        log.Info($"Updated story {story.Id} in list and reloaded data");
    }

    public void RemoveStoriesByIds(IEnumerable<string> ids)
    {
        if (RemoveItems(ids) is { Count: > 0 } removed)
            log.Info($"Removed {removed.Count} stories from data list");
    }

    public void PlayContentAppearAnimation()
    {
        foreach (var row in scroller.VisibleViews.Where(row => row.Index > 0).ToArray())
        {
            var group = row.Owner.GetOrAdd<CanvasGroup>();
            var delay = (row.Index - 1) * CONTENT_APPEAR_STAGGER;
            Tweens.Kill(row);
            group.Alpha = 0;
            row.Owner.Scale = new(CONTENT_APPEAR_START_SCALE);
            group.FadeTo(1, CONTENT_APPEAR_DURATION).Delayed(delay).WithId(row).OnEnd(() => group.Alpha = 1);
            row.Owner.ScaleTo(1, CONTENT_APPEAR_DURATION).Eased(Ease.OutBack).Delayed(delay).WithId(row)
                .OnEnd(() => row.Owner.Scale = Vector2.One);
        }
    }

    public void OnContentItemClicked(DataContentItem item)
    {
        if (!IsInCleanupMode)
        {
            screenHandler?.OnContentItemClicked(item);
        }
        else if (item is DataAIGenStoryUi { IsPlaceholder: false } story)
        {
            story.IsSelected = !story.IsSelected;
            ObserverManager.TriggerEvent(new AIGenStorySelectedCountChangedChannel(GetSelectedCount()));
            scroller.RefreshVisibleCells();
        }
    }

    public void OnMMEvent(AIGenStoryCleanupModeChannel cleanup)
    {
        mode = cleanup.IsOn ? HomeAIGenStoryState.Cleanup : HomeAIGenStoryState.Normal;
        if (!cleanup.IsOn)
        {
            foreach (var story in Stories)
                story.IsSelected = false;
            ObserverManager.TriggerEvent(new AIGenStorySelectedCountChangedChannel(0));
        }

        scroller.RefreshVisibleCells();
    }

    public void OnMMEvent(AIGenStoryDeleteSelectedRequestChannel request)
    {
        if (GetSelectedStoryIds() is [_, ..] ids)
            ObserverManager.TriggerEvent(new AIGenStoryDeleteSelectedRequestedChannel(ids));
    }

    public void OnMMEvent(AIGenStoryCreationStatusChangedChannel change)
    {
        if (Owner.ActiveInHierarchy)
            scroller.RefreshVisibleCells();
    }

    protected override void OnWake() => defaultHeaderSize = headerSize;

    protected override void OnEnable() => scroller.RefreshVisibleCells();

    protected override void OnStart()
    {
        base.OnStart();
        scroller.Scrolled += OnScrolled;
        this.ListenWhileAlive<AIGenStoryCleanupModeChannel>();
        this.ListenWhileAlive<AIGenStoryDeleteSelectedRequestChannel>();
        this.ListenWhileAlive<AIGenStoryCreationStatusChangedChannel>();
    }

    bool CanTake([NotNullWhen(true)] AIGenStory? story, string verb)
    {
        var problem = string.IsNullOrEmpty(story?.Id) ? "story is null or has no Id" : data is null ? "data list is null" : null;
        if (problem is not null)
            log.Warning($"Cannot {verb} story - {problem}");
        return problem is null;
    }

    static IEnumerable<DataAIGenStoryItem> ItemsOf(List<AIGenStory> stories) =>
        stories.Select(story => DataAIGenStoryUi.FromDomain(story));

    void OnScrolled(RecycledList list)
    {
        if (!isLoading && list.NormalizedPosition >= LOAD_MORE_THRESHOLD && loadMore is not null)
            LoadMore(loadMore).Forget();
    }

    /// <summary>After a failure no further page is asked for until the list is filled anew.</summary>
    async Task LoadMore(Func<Task> operation)
    {
        isLoading = true;
        await operation();
        isLoading = false;
    }
}

using Pivran.Course;
using Pivran.Data;
using Pivran.Manager.Home.Search;
using Pivran.Support;
using Pivran.Tracking;
using PivranBase.Observer;

namespace Pivran.Manager.Home;

/// <summary>What a state needs of a see-all list, whatever the list holds.</summary>
public abstract class SeeAllScreen : ScreenServiceController
{
    public abstract void Initialize(CourseDataManager dataManager);

    /// <summary>Redraws the tiles in place.</summary>
    public abstract void RefreshData();
}

/// <summary>A see-all list: one paged grid, narrowed by what is typed into its top bar.</summary>
public abstract class BaseContentListScreenController<T> : SeeAllScreen, IContentClickHandler where T : DataContentItem
{
    const float LOAD_MORE_THRESHOLD = 0.8f, SEARCH_DELAY = 0.5f;

    TaggedLog log => field ??= new($"[{GetType().Name}]");

    [Scene] SceneObject normalTopBar;
    [Scene] SceneObject searchTopBar;
    [Scene] TrackableButton backButton;
    [Scene] TrackableButton backButtonSearch;
    [Scene] TrackableButton searchButton;
    [Scene] SearchBarV2? searchBar;
    [Scene] ScrollToTopButton? scrollToTopButton;
    [Scene] SceneObject nothingFound;

    protected CourseDataManager courseDataManager;

    CancellationTokenSource? searchDelayCts;
    string currentSearchTerm = "";

    public abstract ContentGrid<T> Grid { get; }

    PageLoader<T> Pages => field ??= new(Grid, FetchDataByPageAsync) { Failed = OnLoadFailed };

    public override void Initialize(CourseDataManager dataManager)
    {
        courseDataManager = dataManager;
        backButton.OnClick += OnBackButtonClicked;
        backButtonSearch.OnClick += OnBackButtonSearchClicked;
        searchButton.OnClick += OnSearchButtonClicked;
        searchBar?.OnInputValueChanged += OnSearchInputChanged;
        searchBar?.OnClearButtonClicked += OnSearchCleared;
        scrollToTopButton?.SetScroller(Grid.GetScroller());
        Grid.GetScroller().Scrolled += OnScrollerScrolled;
        Grid.SetClickHandler(this);
        StartLoadingData();
        ShowTopBar(normalTopBar);
    }

    public override void RefreshData() => Grid.GetScroller().RefreshVisibleCells();

    public abstract void OnContentItemClicked(DataContentItem item);

    protected abstract TypeButton GetCloseButtonType();

    protected abstract Task<List<T>> FetchDataByPageAsync(int page, int pageSize, CancellationToken load);

    protected virtual void StartLoadingData() => LoadMoreDataAsync().Forget();

    protected Task LoadMoreDataAsync() => Pages.LoadNext();

    protected void ReloadData()
    {
        Pages.Reset();
        LoadMoreDataAsync().Forget();
    }

    protected string? GetCurrentSearchTerm() => string.IsNullOrWhiteSpace(currentSearchTerm) ? null : currentSearchTerm;

    /// <summary>A missing topic, and one whose id is no number, has no items.</summary>
    protected Task<List<T>> FetchOfTopic(Topic? topic, Func<int, Task<List<T>>> fetchCategory)
    {
        if (int.TryParse(topic?.Id, out var categoryId))
            return fetchCategory(categoryId);

        log.Error(topic is null ? "Topic is null" : $"Invalid topic.Id: {topic.Id}");
        return Task.FromResult<List<T>>([]);
    }

    protected override void OnLateFrame() => nothingFound.SetActive(Pages.FoundNothing);

    protected override void OnDestroy()
    {
        CancelDelayedSearch();
        Pages.Dispose();
    }

    /// <summary>A later page is asked for again at the next scroll.</summary>
    void OnLoadFailed(Exception error)
    {
        log.Error($"Error loading data: {error.Message}");
        if (Grid.Items is [])
            PopupOpenFailure.ShowWithRetry(again: ReloadData, back: OnBackButtonClicked);
    }

    void ShowTopBar(SceneObject bar)
    {
        normalTopBar.SetActive(bar == normalTopBar);
        searchTopBar.SetActive(bar == searchTopBar);
    }

    void OnBackButtonClicked() => ObserverManager.TriggerEvent(new ButtonChannel(GetCloseButtonType()));

    void OnScrollerScrolled(RecycledList list)
    {
        if (list.NormalizedPosition >= LOAD_MORE_THRESHOLD)
            LoadMoreDataAsync().Forget();
    }

    void OnSearchButtonClicked()
    {
        ShowTopBar(searchTopBar);
        searchBar?.ActivateInputField();
    }

    void OnBackButtonSearchClicked()
    {
        DoubleTapGuard.Raise();
        ShowTopBar(normalTopBar);
        searchBar?.SetSearchText("");
        OnSearchCleared();
    }

    void OnSearchInputChanged(string text)
    {
        CancelDelayedSearch();
        DelayedSearchAsync(text, (searchDelayCts = new()).Token).Forget();
    }

    async Task DelayedSearchAsync(string text, CancellationToken typing)
    {
        await Wait.Seconds(SEARCH_DELAY, typing);
        currentSearchTerm = text;
        ReloadData();
    }

    void OnSearchCleared()
    {
        CancelDelayedSearch();
        currentSearchTerm = "";
        ReloadData();
    }

    void CancelDelayedSearch()
    {
        searchDelayCts?.Cancel();
        searchDelayCts?.Dispose();
        searchDelayCts = null;
    }
}

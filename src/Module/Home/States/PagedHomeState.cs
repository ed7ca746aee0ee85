using Pivran.Data;
using Pivran.Manager.Home;

namespace Pivran.Course;

/// <summary>What tells one paged home from another.</summary>
/// <param name="Consumer">Its name with the repository, which collects the changed items for it.</param>
/// <param name="ProfileKey">Its refresh flag with the profile manager.</param>
/// <param name="Singular">What the log calls one item; <c>Plural</c>, several.</param>
public sealed record PagedHome(
    string Template, string AssetGroup, string Consumer, string ProfileKey, int PageSize, string Singular, string Plural);

/// <summary>
/// A home that fills one grid page by page. One load runs at a time, and one that outlasts its visit changes nothing.
/// </summary>
public abstract class PagedHomeState<TScreen, TItem>(PagedHome home) : KeptScreenState<TScreen>(home.Template, home.AssetGroup)
    where TScreen : GridScreenController<TItem> where TItem : DataContentItem, new()
{
    /// <summary>Whether each item was completed when it took its place: of all changes only that one moves an item.</summary>
    readonly Dictionary<string, bool> placedAsCompleted = [];

    /// <summary>Taken off the grid for a later page to bring. Those whose new place is on an earlier page go last.</summary>
    readonly List<TItem> displaced = [];

    BaseCourseRepository<string, TItem>? repository;
    ProfileManager? profiles;

    /// <summary>False while the grid is empty or still shows another child's or another level's list.</summary>
    bool hasFirstPage;

    /// <summary>The child left while a page was loading. At the end of the list no scrolling would ask for it again.</summary>
    bool owesPage;

    protected override void Leave()
    {
        base.Leave();

        // The next visit may begin before the query of this one has come back.
        owesPage = isLoading;
        isLoading = false;
        KeptScreen?.HidePlaceholders(home.PageSize);
    }

    public override void OnDestroy()
    {
        base.OnDestroy();
        repository?.UnregisterConsumer(home.Consumer);
    }

    /// <summary>Belongs in the set-up: from then on, changes made while the child is away wait for the next entry.</summary>
    protected void Follow(BaseCourseRepository<string, TItem> items, ProfileManager? profileManager)
    {
        repository = items;
        profiles = profileManager;
        items.RegisterConsumer(home.Consumer);
    }

    protected abstract Task<List<TItem>> ReadPage(int page, int size, CancellationToken visit);

    protected abstract void ShowFirstPage(TScreen screen, List<TItem> page);

    /// <summary>Starts the grid anew, through <see cref="LoadFirstPage"/>.</summary>
    protected abstract Task Fill(TScreen screen);

    /// <summary>Shows what has changed since the last visit, through <see cref="MoveChangedItems"/>.</summary>
    protected abstract void CatchUp(TScreen screen);

    protected override async Task Refresh(TScreen screen, CancellationToken visit)
    {
        if (profiles?.HasProfileChanged(home.ProfileKey) == true)
        {
            profiles.MarkRefreshed(home.ProfileKey);
            if (hasFirstPage)
                Note("Reinitializing screen due to profile change (via ProfileManager)");
            hasFirstPage = false;
        }

        if (!hasFirstPage)
        {
            await Fill(screen);
            return;
        }

        CatchUp(screen);
        if (owesPage)
            LoadMoreAsync().Forget();
    }

    protected override async Task LoadMoreAsync()
    {
        if (isLoading || !hasMoreData || !hasFirstPage || KeptScreen is not { } screen)
            return;

        try
        {
            isLoading = true;
            screen.ShowPlaceholders(home.PageSize);
            var page = await LoadPage();
            screen.HidePlaceholders(home.PageSize);
            Append(screen, page);
            if (!hasMoreData)
                PutBackDisplaced(screen);
        }
        catch (OperationCanceledException)
        {
            Log.Info($"{home.Singular} loading was cancelled.");
        }
        catch (Exception error)
        {
            Log.Error($"Failed to load {home.Plural}: {error.Message}");
            screen.HidePlaceholders(home.PageSize);
        }
    }

    /// <exception cref="OperationCanceledException">The state was left meanwhile.</exception>
    protected async Task LoadFirstPage(TScreen screen)
    {
        (currentPage, hasMoreData, hasFirstPage) = (1, true, false);
        placedAsCompleted.Clear();
        displaced.Clear();
        var page = await LoadPage();
        hasFirstPage = true;
        ShowFirstPage(screen, page);
        NotePlaces(page);
    }

    /// <summary>A level that is chosen during a load keeps the old list.</summary>
    protected async Task LoadAnotherLevel()
    {
        if (isLoading || KeptScreen is not { } screen)
            return;

        try
        {
            await RunAsyncTask(_ => LoadFirstPage(screen));
        }
        catch (Exception error)
        {
            Log.Error($"Failed to load {home.Plural} by level: {error.Message}");
        }
    }

    /// <summary>Sends the items that were completed meanwhile to their new places.</summary>
    /// <returns>Whether any item has changed, so that the grid has to be redrawn.</returns>
    protected bool MoveChangedItems(TScreen screen)
    {
        if (repository?.HasPendingUpdates(home.Consumer) != true)
            return false;

        var moved = screen.Grid.RemoveItems(repository.GetAndClearPendingChangedIdsForConsumer(home.Consumer).Where(HasMoved));
        displaced.AddRange(moved);
        if (!hasMoreData)
        {
            PutBackDisplaced(screen);
        }
        else if (moved.Count > 0)
        {
            // The later items have moved up by as many places, so the last pages now hold some that the grid has not seen.
            currentPage = Math.Max(1, currentPage - (moved.Count + home.PageSize - 1) / home.PageSize);
            LoadMoreAsync().Forget();
        }

        repository.MarkConsumerRefreshed(home.Consumer);
        return true;
    }

    /// <summary>Reads the next page and moves on. When the state is left meanwhile, that page is still to come.</summary>
    async Task<List<TItem>> LoadPage()
    {
        var visit = StateCancellationToken;
        isLoading = true;
        try
        {
            var page = await ReadPage(currentPage, home.PageSize, visit);
            visit.ThrowIfCancellationRequested();
            hasMoreData = page.Count >= home.PageSize;
            if (page.Count > 0)
                currentPage++;
            return page;
        }
        finally
        {
            if (!visit.IsCancellationRequested)
                isLoading = false;
        }
    }

    void Append(TScreen screen, List<TItem> page)
    {
        screen.AddUnseen(page);
        NotePlaces(page);
    }

    void PutBackDisplaced(TScreen screen)
    {
        Append(screen, [.. displaced.DistinctBy(item => item.Id)]);
        displaced.Clear();
    }

    void NotePlaces(List<TItem> page) => page.ForEach(item => placedAsCompleted[item.Id] = item.IsCompleted);

    bool HasMoved(string id) => placedAsCompleted.TryGetValue(id, out var was) && repository!.GetById(id)?.IsCompleted != was;
}

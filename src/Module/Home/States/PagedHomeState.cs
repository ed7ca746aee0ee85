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
    /// <summary>Taken off the grid for a later page to bring. Those whose new place is on an earlier page go last.</summary>
    readonly List<TItem> displaced = [];

    PageReader<TItem> Pages => field ??=
        new(home.PageSize, async (page, size, visit) => ContentPage.Of(await ReadPage(page, size, visit), size));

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
                log.Info("Reinitializing screen due to profile change (via ProfileManager)");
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
        if (isLoading || !Pages.IsReady || !hasFirstPage || KeptScreen is not { } screen)
            return;

        try
        {
            isLoading = true;
            screen.ShowPlaceholders(home.PageSize);
            var page = await LoadPage();
            screen.HidePlaceholders(home.PageSize);
            Append(screen, page);
            if (!Pages.HasMore)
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
        hasFirstPage = false;
        Pages.Restart();
        displaced.Clear();
        var page = await LoadPage();
        hasFirstPage = true;
        ShowFirstPage(screen, page);
    }

    /// <summary>A load that is under way is for the level before, and ends first.</summary>
    protected async Task LoadAnotherLevel()
    {
        if (KeptScreen is not { } screen)
            return;

        try
        {
            await RunAsyncTask(async visit =>
            {
                hasFirstPage = false;
                if (isLoading)
                    await Wait.While(() => isLoading, visit);
                await LoadFirstPage(screen);
            });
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

        repository.GetAndClearPendingChangedIdsForConsumer(home.Consumer);
        var moved = Pages.FindMoved(screen.Grid.Items.Select(item => repository.GetById(item.Id) ?? item));
        screen.Grid.RemoveItems(moved.Select(item => item.Id));
        Pages.TakeBack(moved);
        displaced.AddRange(moved);
        if (!Pages.HasMore)
            PutBackDisplaced(screen);
        else if (moved.Count > 0)
            LoadMoreAsync().Forget();

        repository.MarkConsumerRefreshed(home.Consumer);
        return true;
    }

    async Task<List<TItem>> LoadPage()
    {
        var visit = StateCancellationToken;
        isLoading = true;
        try
        {
            return await Pages.ReadNext(visit);
        }
        finally
        {
            if (!visit.IsCancellationRequested)
                isLoading = false;
        }
    }

    static void Append(TScreen screen, List<TItem> items)
    {
        if (items.Count > 0)
            screen.Grid.AddData(items);
    }

    void PutBackDisplaced(TScreen screen)
    {
        Append(screen, Pages.Give(displaced));
        displaced.Clear();
    }
}

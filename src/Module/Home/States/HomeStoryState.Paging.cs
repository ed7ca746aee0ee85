using Pivran.Manager.Home;
using Pivran.Manager.Home.Story;
using Pivran.User;

namespace Pivran.Course;

// Fills the grid. One load runs at a time, and one that outlasts its visit changes nothing.
public sealed partial class HomeStoryState
{
    const int PageSize = 20;

    /// <summary>Whether each story was completed when it took its place: of all changes only that one moves a story.</summary>
    readonly Dictionary<string, bool> placedAsCompleted = [];

    /// <summary>Taken off the grid for a later page to bring. Those whose new place is on an earlier page go last.</summary>
    readonly List<DataStory> displaced = [];

    StoryLevel currentSelectedLevel = StoryLevel.All;

    /// <summary>False while the grid is empty or still shows another child's or another level's list.</summary>
    bool hasFirstPage;

    /// <summary>The child left while a page was loading. At the end of the list no scrolling would ask for it again.</summary>
    bool owesPage;

    protected override async Task LoadMoreAsync()
    {
        if (isLoading || !hasMoreData || Grid is not { } grid)
            return;

        try
        {
            isLoading = true;
            grid.ShowPlaceholders(PageSize);
            if (await LoadPage() is not { } page)
            {
                Log.Info("Story loading was cancelled.");
                return;
            }

            grid.HidePlaceholders(PageSize);
            Append(grid, page);
            if (!hasMoreData)
                PutBackDisplaced(grid);
        }
        catch (Exception error)
        {
            Log.Error($"Failed to load stories: {error.Message}");
            grid.HidePlaceholders(PageSize);
        }
    }

    /// <returns>Whether the grid was filled.</returns>
    async Task<bool> InitializeStoryScreenController()
    {
        if (Grid is not { } grid)
        {
            DebugPivran.LogError(() => "[HomeStoryState] Cannot initialize - StoryScreenController is null");
            return false;
        }

        DebugPivran.Log(() => $"StoryState profileId: {UserData.ProfileID}");
        if (await LoadFirstPage() is not { } page)
            return false;

        CheckAndRefreshStoryData();
        Replace(grid, page);
        return true;
    }

    async Task LoadStoriesByLevel()
    {
        if (isLoading || Grid is not { } grid)
            return;

        try
        {
            if (await LoadFirstPage() is { } page)
                Replace(grid, page);
        }
        catch (Exception error)
        {
            Log.Error($"Failed to load stories by level: {error.Message}");
        }
    }

    Task<List<DataStory>?> LoadFirstPage()
    {
        (currentPage, hasMoreData, hasFirstPage) = (1, true, false);
        placedAsCompleted.Clear();
        displaced.Clear();
        return LoadPage();
    }

    /// <summary>Reads the next page and moves on. Null when the state was left meanwhile: the page is still to come.</summary>
    async Task<List<DataStory>?> LoadPage()
    {
        var visit = StateCancellationToken;
        isLoading = true;
        try
        {
            var page = await RunAsyncTask(token => currentSelectedLevel == StoryLevel.All
                ? Stories.GetStoriesByPageAsync(UserData.ProfileID, currentPage, PageSize, token)
                : Stories.GetStoriesByLevelIdAsync(UserData.ProfileID, (int)currentSelectedLevel, currentPage, PageSize, token));
            if (page is null || visit.IsCancellationRequested)
                return null;

            hasMoreData = page.Count >= PageSize;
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

    /// <summary>The next visit may begin before the query of this one has come back.</summary>
    void AbandonLoad()
    {
        (owesPage, isLoading) = (isLoading, false);
        Grid?.HidePlaceholders(PageSize);
    }

    void Replace(StoryScreenController grid, List<DataStory> page)
    {
        hasFirstPage = true;
        grid.SetStories(page);
        NotePlaces(page);
    }

    void Append(StoryScreenController grid, List<DataStory> page)
    {
        grid.AddStories(page);
        NotePlaces(page);
    }

    void PutBackDisplaced(StoryScreenController grid)
    {
        Append(grid, [.. displaced.DistinctBy(story => story.Id)]);
        displaced.Clear();
    }

    void NotePlaces(List<DataStory> page) => page.ForEach(story => placedAsCompleted[story.Id] = story.IsCompleted);

    void CheckAndRefreshStoryData()
    {
        if (!Stories.HasPendingUpdates(Consumer) || Grid is not { } grid)
            return;

        var moved = grid.RemoveStoriesByIds(Stories.GetAndClearPendingChangedIdsForConsumer(Consumer).Where(HasMoved));
        displaced.AddRange(moved);
        if (!hasMoreData)
        {
            PutBackDisplaced(grid);
        }
        else if (moved.Count > 0)
        {
            // The later stories have moved up by as many places, so the last pages now hold some that the grid has not seen.
            currentPage = Math.Max(1, currentPage - (moved.Count + PageSize - 1) / PageSize);
            LoadMoreAsync().Forget();
        }

        grid.RefreshDisplayedStories(dependency.CourseDataManager);
        Stories.MarkConsumerRefreshed(Consumer);
    }

    bool HasMoved(string id) => placedAsCompleted.TryGetValue(id, out var was) && Stories.GetById(id)?.IsCompleted != was;
}

namespace Pivran.Manager.Story.Shared;

/// <summary>The loaded pages of a story: the open one and a few on each side of it.</summary>
public abstract class PageCache<TPage>(int storyTotalPageCount, int cacheWindowSize) where TPage : class
{
    readonly Dictionary<int, TPage> loadedPagesCache = [];
    readonly Dictionary<int, Task<TPage?>> loading = [];

    public bool IsMetadataLoaded { get; private set; }

    public async Task InitializeAsync()
    {
        if (!IsMetadataLoaded) IsMetadataLoaded = await OpenProvider();
    }

    /// <summary>None if the page cannot be loaded; it is then tried again when it is next asked for.</summary>
    public async Task<TPage?> GetPageAsync(int pageIndex)
    {
        if (loadedPagesCache.TryGetValue(pageIndex, out var cached)) return cached;
        if (loading.TryGetValue(pageIndex, out var underWay)) return await underWay;
        try
        {
            var page = await (loading[pageIndex] = LoadPage(pageIndex));
            if (page is not null) loadedPagesCache[pageIndex] = page;
            return page;
        }
        finally
        {
            loading.Remove(pageIndex);
        }
    }

    public void UpdateCacheWindow(int currentPageIndex)
    {
        var start = Math.Max(0, currentPageIndex - cacheWindowSize);
        var end = Math.Min(storyTotalPageCount - 1, currentPageIndex + cacheWindowSize);
        UnloadPagesOutsideRange(start, end);
        PreloadPagesInRange(start, end).Forget();
    }

    public void UnloadPagesOutsideRange(int start, int end)
    {
        foreach (var pageIndex in loadedPagesCache.Keys.Where(index => index < start || index > end).ToArray())
            Unload(pageIndex);
    }

    /// <summary>Reads the descriptions one after another, while the pictures and sounds of the pages load side by side.</summary>
    public async Task PreloadPagesInRange(int start, int end)
    {
        for (var pageIndex = start; pageIndex <= end; pageIndex++)
        {
            if (loadedPagesCache.ContainsKey(pageIndex)) continue;
            await LoadMetadata(pageIndex);
            GetPageAsync(pageIndex).Forget();
        }
    }

    /// <summary>Makes the provider ready; false, with a line in the log, if the story cannot be read.</summary>
    protected abstract Task<bool> OpenProvider();

    protected abstract Task LoadMetadata(int pageIndex);

    protected abstract Task<TPage?> LoadPage(int pageIndex);

    protected virtual void Unload(int pageIndex) => loadedPagesCache.Remove(pageIndex);
}

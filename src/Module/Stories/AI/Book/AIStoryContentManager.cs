/*
 * Feeds a page cache from a story's data provider. The base class keeps the pages and calls these
 * overrides when it opens, preloads, loads or drops one; only opening and loading reach the
 * provider.
 */
using Pivran.Manager.Story.Shared;

namespace Pivran.Manager.Story.AIStory;

/// <summary>The loaded pages of an AI story.</summary>
public sealed class AIStoryContentManager(IAIStoryContentDataProvider dataProvider, int totalPageCount, int cacheWindowSize)
    : PageCache<AIStoryPageData>(totalPageCount, cacheWindowSize)
{
    public int TotalPageCount { get; } = totalPageCount;

    /// <summary>
    /// A story that counts 0 pages gives false here, just like one that could not be counted above
    /// 0.
    /// </summary>
    protected override async Task<bool> OpenProvider() => await dataProvider.GetTotalPageCountAsync() > 0;

    /// <summary>Nothing to load: the provider hands out whole pages only.</summary>
    protected override Task LoadMetadata(int pageIndex)
    {
        DebugPivran.Log(() => $"<color=green>[Cache] Preloading page {pageIndex}.</color>");
        return Task.CompletedTask;
    }

    protected override Task<AIStoryPageData?> LoadPage(int pageIndex)
    {
        DebugPivran.Log(() => $"<color=cyan>[Cache] Loading page {pageIndex} on demand.</color>");
        return dataProvider.LoadPageAsync(pageIndex);
    }

    protected override void Unload(int pageIndex)
    {
        DebugPivran.Log(() => $"<color=orange>[Cache] Unloading page {pageIndex}.</color>");
        // This override adds only the log line; the unloading is the base's.
        base.Unload(pageIndex);
    }
}

/*
 * Connects the shared page cache to a data provider, which does the actual loading. Only the
 * bundle provider has to be opened and can give metadata; with another provider, opening succeeds
 * at once and the metadata is null.
 */
using Pivran.Manager.Story.Shared;

namespace Pivran.Manager.Story.StaticStory;

/// <summary>The loaded pages of a static story.</summary>
public sealed class StaticStoryContentManager(IStaticStoryDataProvider dataProvider, int storyTotalPageCount, int cacheWindowSize)
    : PageCache<StaticStoryPage>(storyTotalPageCount, cacheWindowSize)
{
    static readonly TaggedLog log = new("[CONTENT_MANAGER]");

    /// <summary>Only pages from a bundle have metadata.</summary>
    public async Task<StoryPageMetadata?> GetPageMetadataAsync(int pageIndex) =>
        dataProvider is BundleBasedStaticStoryDataProvider bundle ? await bundle.GetPageMetadataAsync(pageIndex) : null;

    protected override async Task<bool> OpenProvider()
    {
        if (dataProvider is not BundleBasedStaticStoryDataProvider bundle) return true;
        // A manifest alone is not enough: the provider must also report that it is initialized, or
        // opening fails.
        if (await bundle.LoadManifestAsync() is not null && bundle.IsInitialized) return true;
        log.Error("Failed to initialize bundle provider");
        return false;
    }

    /// <summary>
    /// The cache gets only a task to await, not the metadata itself.
    /// </summary>
    protected override Task LoadMetadata(int pageIndex) => GetPageMetadataAsync(pageIndex);

    protected override Task<StaticStoryPage?> LoadPage(int pageIndex) => dataProvider.LoadPageAsync(pageIndex);
}

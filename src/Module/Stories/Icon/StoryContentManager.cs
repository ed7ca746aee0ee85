using Pivran.Manager.Story.Shared;

namespace Pivran.Manager.Story.IconStory;

/// <summary>The loaded pages of an icon story.</summary>
public sealed class StoryContentManager(IStoryContentDataProvider dataProvider, int storyTotalPageCount, int cacheWindowSize)
    : PageCache<IconStoryPage>(storyTotalPageCount, cacheWindowSize)
{
    static readonly TaggedLog log = new("[ICON_CONTENT_MANAGER]");

    /// <summary>Only pages from a bundle have metadata.</summary>
    public async Task<IconStoryPageMetadata?> GetPageMetadataAsync(int pageIndex) =>
        dataProvider is BundleBasedIconStoryDataProvider bundle ? await bundle.GetPageMetadataAsync(pageIndex) : null;

    protected override async Task<bool> OpenProvider()
    {
        if (dataProvider is not BundleBasedIconStoryDataProvider)
        {
            log.Info("Initialized with mock provider");
            return true;
        }

        var opened = await dataProvider.LoadManifestAsync() is not null;
        if (opened) log.Info("Successfully initialized bundle provider");
        else log.Error("Failed to initialize bundle provider");
        return opened;
    }

    protected override Task LoadMetadata(int pageIndex) => GetPageMetadataAsync(pageIndex);

    protected override Task<IconStoryPage?> LoadPage(int pageIndex) => dataProvider.LoadPageAsync(pageIndex);

    protected override void Unload(int pageIndex)
    {
        Log.Info($"<color=orange>[ICON_CACHE] Unloading page {pageIndex}.</color>");
        base.Unload(pageIndex);
    }
}

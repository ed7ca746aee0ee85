namespace Pivran.Manager.Story.Shared;

/// <summary>The loaded pages of an animated story.</summary>
/// <param name="tag">What its lines in the log begin with.</param>
public abstract class AnimatedPageCache<TManifest, TMetadata, TPage>(
    IPageProvider<TManifest, TPage> dataProvider, int storyTotalPageCount, int cacheWindowSize, string tag)
    : PageCache<TPage>(storyTotalPageCount, cacheWindowSize)
    where TManifest : StoryManifest, new() where TMetadata : PageMetadata where TPage : StoryPage
{
    readonly TaggedLog log = new(tag);

    BundlePageProvider<TManifest, TMetadata, TPage>? Bundle => dataProvider as BundlePageProvider<TManifest, TMetadata, TPage>;

    /// <summary>Only pages from a bundle have metadata.</summary>
    public async Task<TMetadata?> GetPageMetadataAsync(int pageIndex) =>
        Bundle is null ? null : await Bundle.GetPageMetadataAsync(pageIndex);

    protected override async Task<bool> OpenProvider()
    {
        if (Bundle is not null && await Bundle.LoadManifestAsync() is null)
        {
            log.Error("Failed to initialize bundle provider");
            return false;
        }

        log.Info($"Initialized for {(Bundle is null ? "mock" : "bundle")} provider");
        return true;
    }

    protected override void Unload(int pageIndex)
    {
        log.Info($"Releasing the assets of page {pageIndex}, its metadata stays cached");
        base.Unload(pageIndex);
    }

    protected override Task LoadMetadata(int pageIndex) => GetPageMetadataAsync(pageIndex);

    protected override Task<TPage?> LoadPage(int pageIndex) => dataProvider.LoadPageAsync(pageIndex);
}

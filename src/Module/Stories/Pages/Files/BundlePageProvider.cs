namespace Pivran.Manager.Story.Shared;

/// <summary>The pages of a downloaded bundle. It keeps their metadata; keeping the pages is the caller's business.</summary>
/// <param name="tag">What its lines in the log begin with.</param>
public abstract class BundlePageProvider<TManifest, TMetadata, TPage>(string bundlePath, string tag)
    : IPageProvider<TManifest, TPage>
    where TManifest : StoryManifest, new() where TMetadata : PageMetadata where TPage : StoryPage
{
    readonly TaggedLog log = new(tag);
    readonly Dictionary<int, TMetadata> allPagesMetadata = [];
    AssetContainer? bundle;

    /// <summary>From the first manifest that had pages.</summary>
    public bool IsInitialized => bundle is not null;

    protected string BundlePath => bundlePath;

    protected virtual PageLogWording Wording => PageLogWording.Usual;

    /// <summary>The story was left. Pages that were still being preloaded must not open its bundle again.</summary>
    bool IsUnloaded => bundle is { IsClosed: true };

    public async Task<TManifest?> LoadManifestAsync()
    {
        try
        {
            var count = await CountPages();
            if (count == 0) return Failed<TManifest>("No pages found in bundle");

            bundle = await AssetBundleHelper.Instance.LoadBundleAsync(bundlePath);
            Summarize(Path.GetFileNameWithoutExtension(bundlePath).Split('_')[0], count);
            log.Info($"{Wording.Loaded} manifest with {count} pages");
            return new TManifest
            {
                TotalPageCount = count,
                PageAssetNames = [.. Enumerable.Range(0, count).Select(index => $"page_{index}")],
            };
        }
        catch (Exception failure)
        {
            return Failed<TManifest>($"Error loading manifest: {failure.Message}");
        }
    }

    /// <param name="pageIndex">Counted from 0.</param>
    public async Task<TMetadata?> GetPageMetadataAsync(int pageIndex)
    {
        if (allPagesMetadata.TryGetValue(pageIndex, out var cached) || IsUnloaded) return cached;
        try
        {
            if (await ReadMetadata(pageNumber: pageIndex + 1) is not { } metadata) return null;
            log.Info($"Cached metadata for page {pageIndex}");
            return allPagesMetadata[pageIndex] = metadata;
        }
        catch (Exception failure)
        {
            return Failed<TMetadata>($"Error loading page metadata {pageIndex}: {failure.Message}");
        }
    }

    public async Task<TPage?> LoadPageAsync(int pageIndex)
    {
        if (bundle is null) return Failed<TPage>($"{Wording.NotInitialized}. Call LoadManifestAsync first.");
        if (IsUnloaded) return null;
        if (await GetPageMetadataAsync(pageIndex) is not { } metadata)
            return Failed<TPage>($"Failed to load metadata for page {pageIndex}");

        try
        {
            await PageMedia.DecodeAhead(bundle, metadata);
            if (IsUnloaded) return null;
            if (await ConvertAsync(metadata) is not { } page)
                return IsUnloaded ? null : Failed<TPage>($"{Wording.ConversionFailed} {pageIndex}");
            log.Info($"{Wording.Loaded} page {pageIndex}");
            return page;
        }
        catch (Exception failure)
        {
            return Failed<TPage>($"Error loading page {pageIndex}: {failure.Message}");
        }
    }

    /// <summary>With every manifest. The id is what the bundle's file name begins with.</summary>
    protected virtual void Summarize(string id, int pageCount) { }

    protected abstract Task<int> CountPages();

    protected abstract Task<TMetadata?> ReadMetadata(int pageNumber);

    protected abstract Task<TPage?> ConvertAsync(TMetadata metadata);

    T? Failed<T>(string text) where T : class
    {
        log.Error(text);
        return null;
    }
}

/*
 * Turns a bundle into finished pages, and keeps them in memory for later requests. Both public
 * methods wait on InitializeAsync, which takes the page mapping from the pipeline and builds its
 * entries side by side. For each entry the metadata is read first, then its media are decoded,
 * then it is converted, and last its activities are laid on top one by one. The bundle may be
 * closed during any of these waits, so it is checked again after the decoding.
 */
using Pivran.Manager.Story.Shared;
using static Pivran.Manager.Story.AIStory.AIStoryDataConverter;

namespace Pivran.Manager.Story.AIStory;

/// <summary>The pages of a downloaded AI story. All are built at the first request; one that cannot be is left out.</summary>
public sealed class BundleBasedAIStoryDataProvider(string bundlePath) : IAIStoryContentDataProvider
{
    static readonly TaggedLog log = new("[AI_BUNDLE_PROVIDER]");

    readonly AIStoryDataPipeline pipeline = new(bundlePath);
    List<AIStoryPageData>? allPages;

    public async Task<int> GetTotalPageCountAsync() => (await InitializeAsync()).Count;

    /// <summary>
    /// The index counts the pages that were built, not the entries of the mapping. If the third of
    /// five entries fails, the count is 4 and index 2 gives the page of the fourth entry.
    /// </summary>
    public async Task<AIStoryPageData?> LoadPageAsync(int pageIndex)
    {
        var pages = await InitializeAsync();
        var page = pages.ElementAtOrDefault(pageIndex);
        if (page is null) log.Error($"Page index {pageIndex} out of bounds (0-{pages.Count - 1})");
        return page;
    }

    async Task<List<AIStoryPageData>> InitializeAsync()
    {
        if (allPages is not null) return allPages;
        var mapping = await pipeline.CreateCombinedPageMapping();
        // This empty result is not kept in allPages, so the next request tries again.
        if (mapping is [] || AssetBundleHelper.Instance.OpenedBundle(bundlePath) is not { } bundle)
        {
            log.Error("No pages found in bundle");
            return [];
        }

        // Side by side, since most of the time goes into decoding the pictures.
        var pages = await Task.WhenAll(mapping.Select(entry => LoadOrReport(entry, bundle)));
        // Task.WhenAll returns the results in the order of the mapping, whichever page is ready
        // first, and OfType drops the nulls of failed pages.
        return allPages = [.. pages.OfType<AIStoryPageData>()];
    }

    async Task<AIStoryPageData?> LoadOrReport(CombinedPage entry, AssetContainer bundle)
    {
        // An exception has to end here, since one that reached Task.WhenAll would cost the whole
        // book instead of one page.
        try
        {
            if (await pipeline.LoadStoryPageAsync(entry.PageIndex) is { } metadata)
                return await LoadStoryPageData(metadata, entry.OverlayActivities, bundle);
            log.Error($"Failed to load story metadata for page {entry.PageIndex}");
        }
        catch (Exception failure)
        {
            log.Error($"Error loading story page {entry.PageIndex}: {failure.Message}");
        }

        log.Error($"Failed to load page {entry.PageIndex}");
        return null;
    }

    /// <summary>None if the story is left meanwhile: its bundle must not be opened again.</summary>
    async Task<AIStoryPageData?> LoadStoryPageData(
        AIStoryPageMetadata metadata, List<RawActivity> overlays, AssetContainer bundle)
    {
        await PageMedia.DecodeAhead(bundle, metadata);
        if (bundle.IsClosed) return null;

        var page = new AIStoryPageData
        {
            PageIndex = metadata.PageIndex,
            StoryContent = ConvertMetadataToAIStoryPage(metadata, bundlePath),
        };
        // One after another, because each activity writes to the same page and the last must win.
        // TakeWhile looks at the bundle before each one, so closing it skips the rest.
        foreach (var activity in overlays.TakeWhile(_ => !bundle.IsClosed)) await AddOverlay(page, activity, bundle);
        return page;
    }

    /// <summary>Of several activities on one page, the last is shown.</summary>
    async Task AddOverlay(AIStoryPageData page, RawActivity activity, AssetContainer bundle)
    {
        var type = GetPageTypeFromGameId(activity.GameId);
        if (await pipeline.LoadActivityPageAsync(activity.Page, type) is not { } metadata)
        {
            log.Warning($"Failed to load overlay activity for page {page.PageIndex}, type {type}");
            return;
        }

        var words = await pipeline.LoadSpecificWordMetadataAsync(GetAllActivityWordIds(metadata));
        page.PageType = type;
        page.AnimationJson = await pipeline.LoadActivityAnimationJsonAsync(metadata.ActivityInfo.ActivityId);
        await PageMedia.DecodeAhead(
            bundle, words.Values.Select(word => word.ImagePath), words.Values.Select(word => word.AudioPath));
        // The conversions below are given the bundle's path, so they must not run once it is
        // closed.
        if (bundle.IsClosed) return;

        if (type == AIPageType.MultipleChoice)
            page.MultipleChoiceActivity = ConvertMultipleChoiceMetadata(metadata.MultipleChoiceData, words, bundlePath);
        else if (type == AIPageType.Recording)
            page.RecordingActivity = ConvertRecordingMetadata(metadata.RecordingData, words, bundlePath);
        else
            page.SpecialInteractionActivity =
                ConvertSpecialInteractionMetadata(metadata.SpecialInteractionData, words, bundlePath);
    }
}

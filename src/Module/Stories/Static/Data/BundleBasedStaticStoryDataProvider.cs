/*
 * Supplies the shared bundle provider with its steps for static stories: the pipeline counts the
 * pages and reads their metadata, and StoryDataConverter makes pages from it.
 */
using Pivran.Manager.Story.Shared;

namespace Pivran.Manager.Story.StaticStory;

/// <summary>The pages of a downloaded static story.</summary>
public sealed class BundleBasedStaticStoryDataProvider(string bundlePath, string storyId)
    : BundlePageProvider<StaticStoryManifest, StoryPageMetadata, StaticStoryPage>(bundlePath, "[BUNDLE_PROVIDER]"),
        IStaticStoryDataProvider
{
    readonly StoryDataPipeline pipeline = new(bundlePath, storyId);

    protected override Task<int> CountPages() => pipeline.GetPageCountAsync();

    protected override Task<StoryPageMetadata?> ReadMetadata(int pageNumber) => pipeline.LoadPageMetadataAsync(pageNumber);

    /// <summary>
    /// The conversion runs in full before this method returns; the task only wraps its finished
    /// result.
    /// </summary>
    protected override Task<StaticStoryPage?> ConvertAsync(StoryPageMetadata metadata) =>
        Task.FromResult(StoryDataConverter.ConvertMetadataToStaticStoryPage(metadata, BundlePath));
}

/*
 * Reads a frame-animated story from its bundle by giving the shared provider its own steps:
 * counting the pages, reading a page's metadata and turning that into a page.
 */
using Pivran.Manager.Story.Shared;

namespace Pivran.Manager.Story.AnimationStory;

public interface IStoryContentDataProvider : IPageProvider<StoryManifest, AnimationStoryPage>;

/// <summary>The pages of a downloaded frame-animated story.</summary>
public sealed class BundleBasedAnimationStoryDataProvider(string bundlePath, string storyId)
    : BundlePageProvider<StoryManifest, AnimationStoryPageMetadata, AnimationStoryPage>(
        bundlePath, "[ANIMATION_BUNDLE_PROVIDER]"), IStoryContentDataProvider
{
    readonly AnimationStoryDataPipeline pipeline = new(bundlePath, storyId);

    /// <summary>Of the last manifest that was loaded.</summary>
    public AnimationStoryMetadata? StoryMetadata { get; private set; }

    public string GetBundlePath() => BundlePath;

    protected override void Summarize(string id, int pageCount) => StoryMetadata = new(id, BundlePath, pageCount);

    protected override Task<int> CountPages() => pipeline.GetPageCountAsync();

    /// <summary>
    /// Page numbers start at one here and the pipeline's indices at zero, so page 1 is read as
    /// index 0.
    /// </summary>
    protected override Task<AnimationStoryPageMetadata?> ReadMetadata(int pageNumber) =>
        pipeline.LoadPageMetadataAsync(pageNumber - 1);

    /// <summary>
    /// The conversion is synchronous, so the task is already complete, and an exception leaves this
    /// call directly instead of through the task.
    /// </summary>
    protected override Task<AnimationStoryPage?> ConvertAsync(AnimationStoryPageMetadata metadata) =>
        Task.FromResult(AnimationStoryDataConverter.ConvertMetadataToAnimationStoryPage(metadata, BundlePath));
}

/*
 * Serves a skeletal story's pages from its bundle, with a pipeline that counts pages and reads
 * their metadata, and a converter that then loads the skeletons and sounds from the same bundle.
 */
using Pivran.Manager.Story.Shared;

namespace Pivran.Manager.Story.AnimationSpineStory;

public interface IAnimationSpineStoryContentDataProvider : IPageProvider<AnimationSpineStoryManifest, AnimationSpineStoryPage>;

/// <summary>The pages of a downloaded skeletal story.</summary>
public sealed class BundleBasedAnimationSpineStoryDataProvider(string bundlePath, string storyId)
    : BundlePageProvider<AnimationSpineStoryManifest, AnimationSpineStoryPageMetadata, AnimationSpineStoryPage>(
        bundlePath, "[ANIMATION_SPINE_BUNDLE_PROVIDER]"), IAnimationSpineStoryContentDataProvider
{
    readonly AnimationSpineStoryDataPipeline pipeline = new(bundlePath, storyId);

    /// <summary>Of the last manifest that was loaded.</summary>
    public AnimationSpineStoryMetadata? StoryMetadata { get; private set; }

    /// <summary>
    /// Shares the pipeline's wording, so both report a failure in the same words and only the log
    /// tag tells them apart.
    /// </summary>
    protected override PageLogWording Wording => AnimationSpineStoryDataPipeline.SpineWording;

    public string GetBundlePath() => BundlePath;

    protected override void Summarize(string id, int pageCount) => StoryMetadata = new(id, BundlePath, pageCount);

    protected override Task<int> CountPages() => pipeline.GetPageCountAsync();

    /// <summary>
    /// Page 1 is the pipeline's index 0.
    /// </summary>
    protected override Task<AnimationSpineStoryPageMetadata?> ReadMetadata(int pageNumber) =>
        pipeline.LoadPageMetadataAsync(pageNumber - 1);

    /// <summary>
    /// A null page can mean that the bundle was closed during loading, so it is not always a sign
    /// of a damaged story.
    /// </summary>
    protected override Task<AnimationSpineStoryPage?> ConvertAsync(AnimationSpineStoryPageMetadata metadata) =>
        AnimationSpineStoryDataConverter.ConvertMetadataToPageAsync(metadata, BundlePath);
}

using Pivran.Manager.Story.Shared;

namespace Pivran.Manager.Story.IconStory;

/// <summary>The pages of a downloaded icon story.</summary>
public sealed class BundleBasedIconStoryDataProvider(string bundlePath, string storyId)
    : BundlePageProvider<StoryManifest, IconStoryPageMetadata, IconStoryPage>(bundlePath, "[ICON_BUNDLE_PROVIDER]"),
        IStoryContentDataProvider
{
    readonly IconStoryDataPipeline pipeline = new(bundlePath, storyId);

    /// <summary>Of the last manifest that was loaded. Its id is what the bundle's file name begins with.</summary>
    public IconStoryMetadata? StoryMetadata { get; private set; }

    protected override void Summarize(string id, int pageCount) => StoryMetadata = new(id, BundlePath, pageCount);

    protected override Task<int> CountPages() => pipeline.GetPageCountAsync();

    protected override Task<IconStoryPageMetadata?> ReadMetadata(int pageNumber) => pipeline.LoadPageMetadataAsync(pageNumber);

    protected override Task<IconStoryPage?> ConvertAsync(IconStoryPageMetadata metadata) =>
        Task.FromResult(IconStoryDataConverter.ConvertMetadataToIconStoryPage(metadata, BundlePath));
}

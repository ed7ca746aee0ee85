using Pivran.Manager.Story.Shared;

namespace Pivran.Manager.Story.StaticStory;

/// <summary>Reads a static story's files from its bundle.</summary>
public sealed class StoryDataPipeline(string bundlePath, string storyId)
    : PagePipeline<RawStoryPage, RawWord, WordMetadata>(bundlePath, storyId, "[STORY_PIPELINE]")
{
    /// <param name="pageNumber">Counted from 1.</param>
    public async Task<StoryPageMetadata?> LoadPageMetadataAsync(int pageNumber)
    {
        if (await LoadPageAsync(pageNumber) is not { } page) return null;
        var wordIds = page.Texts.Select(text => text.WordId).Union(page.Images.Select(image => image.WordId));
        return StoryDataConverter.ConvertToMetadata(page, pageNumber, await LoadSpecificWordMetadataAsync([.. wordIds]));
    }
}

/*
 * Loads one page file, then only the words whose ids that page contains, and joins both into
 * metadata; without a page file no words are read.
 */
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
        var words = await LoadSpecificWordMetadataAsync(PageConverter.GetAllWordIds(page));
        // The page number, counted from 1, becomes the metadata's PageIndex unchanged.
        return StoryDataConverter.ConvertToMetadata(page, pageNumber, words);
    }
}

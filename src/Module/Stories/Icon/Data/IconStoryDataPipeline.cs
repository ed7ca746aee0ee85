using Pivran.Manager.Story.Shared;

namespace Pivran.Manager.Story.IconStory;

/// <summary>Reads an icon story's files from its bundle.</summary>
public sealed class IconStoryDataPipeline(string bundlePath, string storyId)
    : PagePipeline<RawIconStoryPage, RawIconWord, IconWordMetadata>(bundlePath, storyId, "[ICON_PIPELINE]")
{
    protected override bool SkipsBadValues => true;

    /// <param name="pageNumber">Counted from 1.</param>
    public async Task<IconStoryPageMetadata?> LoadPageMetadataAsync(int pageNumber)
    {
        if (await LoadPageAsync(pageNumber) is not { } page) return null;
        var words = await LoadSpecificWordMetadataAsync(IconStoryDataConverter.GetAllWordIds(page));
        return IconStoryDataConverter.ConvertToMetadata(page, pageNumber, words);
    }
}

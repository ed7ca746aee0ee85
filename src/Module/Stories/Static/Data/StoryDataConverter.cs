/*
 * Converts in two steps: ConvertToMetadata joins a raw page with the word data found by id, and
 * ConvertMetadataToStaticStoryPage loads from the bundle the pictures and words that the metadata
 * describes. Both answer null input with a warning and null, so a missing page is passed on and
 * does not throw.
 */
using Pivran.Manager.Story.Shared;

namespace Pivran.Manager.Story.StaticStory;

/// <summary>Turns a static story's page file into metadata, and that into a page with its pictures and sounds.</summary>
public static class StoryDataConverter
{
    static readonly TaggedLog log = new("[STORY_CONVERTER]");

    public static StoryPageMetadata? ConvertToMetadata(
        RawStoryPage? rawPage, int pageIndex, IReadOnlyDictionary<int, WordMetadata>? wordMetadataCache)
    {
        if (rawPage is null)
        {
            log.Warning("RawStoryPage is null");
            return null;
        }

        // ConvertAll keeps order and count, here and in the second step, so a text block has the
        // same index in the file, the metadata and the page.
        var metadata = new StoryPageMetadata
        {
            PageIndex = pageIndex,
            TextBlocks = rawPage.Texts.ConvertAll(text => new TextBlockMetadata(
                PageConverter.WordOrPlaceholder(wordMetadataCache, text.WordId, "Word"),
                DataParsingUtils.StringToRect(text.BoundingBox))),
        };
        PageConverter.Describe(metadata, rawPage, wordMetadataCache);
        return metadata;
    }

    public static StaticStoryPage? ConvertMetadataToStaticStoryPage(StoryPageMetadata? metadata, string bundlePath)
    {
        if (metadata is null)
        {
            log.Warning("StoryPageMetadata is null");
            return null;
        }

        var page = new StaticStoryPage
        {
            Images = PageConverter.LoadImages<StaticPageImage>(metadata, bundlePath),
            TextBlocks = metadata.TextBlocks.ConvertAll(block => new TextBlock
            {
                BoundingBox = block.BoundingBox,
                WordData = PageConverter.LoadWord(block.WordData, bundlePath),
            }),
        };
        PageConverter.Load(page, metadata, bundlePath, PageConverter.LoadWord);
        return page;
    }
}

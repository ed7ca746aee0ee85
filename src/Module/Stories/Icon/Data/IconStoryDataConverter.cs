using System.Diagnostics.CodeAnalysis;
using Pivran.Manager.Story.Shared;

namespace Pivran.Manager.Story.IconStory;

/// <summary>Turns an icon story's page file into metadata, and that into a page with its pictures and sounds.</summary>
public static class IconStoryDataConverter
{
    static readonly TaggedLog log = new("[ICON_CONVERTER]");

    /// <summary>Each once: the text blocks with their pictures, then the things on the page.</summary>
    public static List<int> GetAllWordIds(RawIconStoryPage rawPage) =>
    [
        .. rawPage.Texts.SelectMany(text => text.ConfigImages.Select(icon => icon.WordId).Prepend(text.WordId))
            .Union(rawPage.Images.Select(image => image.WordId)),
    ];

    public static IconStoryPageMetadata? ConvertToMetadata(
        RawIconStoryPage? rawPage, int pageIndex, IReadOnlyDictionary<int, IconWordMetadata>? wordMetadataCache)
    {
        if (rawPage is null)
        {
            log.Warning("RawIconStoryPage is null");
            return null;
        }

        var metadata = new IconStoryPageMetadata
        {
            PageIndex = pageIndex,
            LineHeight = rawPage.LineHeight,
            TextBlocks = rawPage.Texts.ConvertAll(text => DescribeBlock(text, wordMetadataCache)),
        };
        PageConverter.Describe(metadata, rawPage, wordMetadataCache);
        return metadata;
    }

    public static IconStoryPage? ConvertMetadataToIconStoryPage(IconStoryPageMetadata? pageMetadata, string bundlePath)
    {
        if (pageMetadata is null)
        {
            log.Warning("IconStoryPageMetadata is null");
            return null;
        }

        var page = new IconStoryPage
        {
            LineHeight = pageMetadata.LineHeight,
            Images = PageConverter.LoadImages<PageImage>(pageMetadata, bundlePath),
            TextBlocks = pageMetadata.TextBlocks.ConvertAll(block => LoadBlock(block, bundlePath)),
        };
        PageConverter.Load(page, pageMetadata, bundlePath, ConvertWordMetadataToWord);
        return page;
    }

    /// <exception cref="InvalidDataException">The word has timings but no text.</exception>
    [return: NotNullIfNotNull(nameof(wordMeta))]
    public static Word? ConvertWordMetadataToWord(WordMetadata? wordMeta, string bundlePath)
    {
        if (wordMeta is null) return null;
        var word = PageConverter.LoadWord(wordMeta, bundlePath)!;
        word.Text = ReconstructTextFromSyncData(wordMeta.SyncData, wordMeta.Text);
        return word;
    }

    /// <inheritdoc cref="PageConverter.TextAsNarrated"/>
    /// <exception cref="InvalidDataException">There are timings but no text.</exception>
    public static string ReconstructTextFromSyncData(IReadOnlyList<SyncDataMetadata>? syncDataList, string? originalText) =>
        syncDataList is [_, ..] && originalText is null
            ? throw new InvalidDataException("A word has timings but no text.")
            : PageConverter.TextAsNarrated(syncDataList, originalText);

    static IconTextBlockMetadata DescribeBlock(RawIconText text, IReadOnlyDictionary<int, IconWordMetadata>? words) => new()
    {
        BoundingBox = DataParsingUtils.StringToRect(text.BoundingBox),
        WordData = PageConverter.WordOrPlaceholder(words, text.WordId, "Word"),
        IconWords = text.ConfigImages.ConvertAll(icon => PageConverter.WordOrPlaceholder(words, icon.WordId, "IconWord")),
        IconConfigs = text.ConfigImages.ConvertAll(icon =>
            new IconConfigMetadata(icon.WordId, icon.ImageWidth, icon.ImageHeight, icon.PositionNum.FirstOrDefault())),
    };

    static TextBlock LoadBlock(IconTextBlockMetadata block, string bundlePath) => new()
    {
        BoundingBox = block.BoundingBox,
        WordData = ConvertWordMetadataToWord(block.WordData, bundlePath),
        IconWords =
        [
            .. block.IconWords.Zip(block.IconConfigs, (word, icon) => new IconWord(
                ConvertWordMetadataToWord(word, bundlePath), icon.Width, icon.Height,
                AssetBundleHelper.Instance.LoadSprite(bundlePath, word.IconSpritePath), icon.PositionNum)),
        ],
    };
}

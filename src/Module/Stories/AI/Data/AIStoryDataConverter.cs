/*
 * Takes a story page from raw file to finished page in two steps. ConvertToMetadata joins the page
 * with its words and needs no bundle; ConvertMetadataToAIStoryPage later loads the pictures and
 * sounds. PageConverter does the shared work, and the methods here supply the AI story's own
 * types. The activity conversions use the word, sprite and audio loaders below as well.
 */
using Pivran.Manager.Story.Shared;

namespace Pivran.Manager.Story.AIStory;

/// <summary>Turns an AI story's files into metadata, and that into pages with their pictures and sounds.</summary>
public static partial class AIStoryDataConverter
{
    static readonly TaggedLog log = new("[AI_CONVERTER]");

    public static List<int> GetAllWordIds(RawStoryPage page) => PageConverter.GetAllWordIds(page);

    /// <summary>
    /// Nothing is filtered out, so the text blocks and elements match the raw page entry for entry,
    /// even where words is null or lacks an id.
    /// </summary>
    public static AIStoryPageMetadata ConvertToMetadata(
        RawStoryPage rawPage, int pageIndex, IReadOnlyDictionary<int, AIWordMetadata>? words)
    {
        var metadata = new AIStoryPageMetadata
        {
            PageIndex = pageIndex,
            TextBlocks = rawPage.Texts.ConvertAll(text => new AITextBlockMetadata(
                PageConverter.WordOrPlaceholder(words, text.WordId, "Word"), DataParsingUtils.StringToRect(text.BoundingBox))),
            Elements = rawPage.Images.ConvertAll(entry =>
                PageConverter.DescribeElement(entry, PageConverter.WordOrPlaceholder(words, entry.WordId, "Element"))),
        };
        PageConverter.DescribeLook(metadata, rawPage);
        return metadata;
    }

    public static AIStoryPage ConvertMetadataToAIStoryPage(AIStoryPageMetadata metadata, string bundlePath)
    {
        var page = new AIStoryPage
        {
            TextBlocks = metadata.TextBlocks.ConvertAll(block => new AITextBlock
            {
                BoundingBox = block.BoundingBox,
                WordData = ConvertWordMetadataToAIWord(block.WordData, bundlePath),
            }),
        };
        // Completes the page in place, and takes the word converter as an argument so that its
        // words become AIWord too.
        PageConverter.Load(page, metadata, bundlePath, ConvertWordMetadataToAIWord);
        return page;
    }

    /// <summary>
    /// The text is rebuilt from the sync data instead of being taken from the loaded word. The !
    /// holds as long as LoadWord gives null for a null word.
    /// </summary>
    public static AIWord? ConvertWordMetadataToAIWord(WordMetadata? word, string bundlePath) =>
        PageConverter.LoadWord(word, bundlePath) is not { } loaded ? null : new AIWord
        {
            Id = loaded.Id,
            Text = ReconstructTextFromSyncData(word!.SyncData, word.Text),
            MainAudio = loaded.MainAudio,
            SyncData = loaded.SyncData,
        };

    public static string ReconstructTextFromSyncData(List<SyncDataMetadata>? syncDataList, string? originalText) =>
        PageConverter.TextAsNarrated(syncDataList, originalText);

    /// <summary>
    /// The asset path comes first here but second in the helper; both are strings, so the compiler
    /// would not notice a swap.
    /// </summary>
    public static Sprite? LoadSpriteAsset(string? assetPath, string bundlePath) =>
        AssetBundleHelper.Instance.LoadSprite(bundlePath, assetPath);

    public static AudioClip? LoadAudioAsset(string? assetPath, string bundlePath) =>
        AssetBundleHelper.Instance.LoadAudioClip(bundlePath, assetPath);
}

/*
 * Builds skeletal pages in two steps. ConvertToMetadata turns a parsed page file and its words
 * into plain data that names assets only by path, and ConvertMetadataToPageAsync later loads what
 * those paths name. Gaps are bridged on the way: a missing word gets a placeholder in the first
 * step, and in the second an animation whose skeleton is not found stays on the page without it.
 */
using Pivran.Manager.Story.Shared;
using static Pivran.Manager.Story.Shared.PageConverter;

namespace Pivran.Manager.Story.AnimationSpineStory;

/// <summary>Turns a skeletal story's page file into metadata, and that into a page with its skeletons and sounds.</summary>
public static class AnimationSpineStoryDataConverter
{
    static readonly TaggedLog log = new("[ANIMATION_SPINE_CONVERTER]");

    public static AnimationSpineStoryPageMetadata? ConvertToMetadata(
        RawStoryPage? rawPage, int pageIndex, IReadOnlyDictionary<int, AnimationSpineWordMetadata>? words)
    {
        if (rawPage is null)
        {
            log.Warning("RawStoryPage is null");
            return null;
        }

        // A font size below 1 becomes null, as an empty colour does, so that the page's own value
        // applies: 0 gives null, while 24 stays 24.
        var metadata = new AnimationSpineStoryPageMetadata
        {
            PageIndex = pageIndex,
            TextBlocks = rawPage.Texts.ConvertAll(text => new AnimationSpineTextBlockMetadata(
                WordOrPlaceholder(words, text.WordId, "Word"), DataParsingUtils.StringToRect(text.BoundingBox),
                OwnColor(text.NormalColor), OwnColor(text.HighlightColor), text.FontSize >= 1 ? text.FontSize : null)),
        };
        DescribeLook(metadata, rawPage);
        // Entries of any other type are skipped. An animation holds its word twice: in its
        // element, where a placeholder fills in for a missing one, and by itself, where a missing
        // one stays null and means that there is no skeleton to load.
        foreach (var entry in rawPage.Images)
        {
            if (entry.Type == "layout")
                metadata.Elements.Add(DescribeElement(entry, WordOrPlaceholder(words, entry.WordId, "LayoutElement")));
            else if (entry.Type == "animation")
                metadata.AnimationImages.Add(new(PointOf(entry.Position), PointOf(entry.ContentSize),
                    DescribeElement(entry, WordOrPlaceholder(words, entry.WordId, "AnimElement")),
                    words?.GetValueOrDefault(entry.WordId)));
        }

        return metadata;
    }

    /// <summary>None if the story is left meanwhile: its bundle must not be opened again.</summary>
    public static async Task<AnimationSpineStoryPage?> ConvertMetadataToPageAsync(
        AnimationSpineStoryPageMetadata? metadata, string bundlePath)
    {
        if (metadata is null)
        {
            log.Warning("AnimationSpineStoryPageMetadata is null");
            return null;
        }

        var bundle = await AssetBundleHelper.Instance.LoadBundleAsync(bundlePath);
        var page = new AnimationSpineStoryPage
        {
            TextBlocks = metadata.TextBlocks.ConvertAll(block => new TextBlock
            {
                WordData = ConvertSpineWordMetadataToWord(block.WordData, bundlePath),
                BoundingBox = block.BoundingBox,
                NormalColor = block.NormalColor,
                HighlightColor = block.HighlightColor,
                FontSize = block.FontSize,
            }),
        };
        Load(page, metadata, bundlePath, LoadWord);
        foreach (var image in metadata.AnimationImages)
        {
            // Loaded one after another, so the list keeps the order of the metadata.
            page.PageSpineAnimations.Add(await LoadAnimation(image, bundlePath));
            // Asked after each load, as the bundle may have been closed during the await. A null
            // bundle does not match, so the page is then still returned.
            if (bundle is { IsClosed: true }) return null;
        }

        return page;
    }

    public static Word? ConvertSpineWordMetadataToWord(AnimationSpineWordMetadata? metadata, string bundlePath)
    {
        var word = LoadWord(metadata, bundlePath);
        // Without a word the right side is not evaluated, so the metadata is read only when there
        // is one. The list has one entry for each path, in the same order.
        word?.SfxAudios = metadata!.SfxAudioPaths.ConvertAll(path => AssetBundleHelper.Instance.LoadAudioClip(bundlePath, path));
        return word;
    }

    static async Task<PageSpineAnimation> LoadAnimation(AnimationSpineImageMetadata image, string bundlePath)
    {
        // Without a word of its own the animation takes the element's, which may be a placeholder
        // and gets no effects here.
        var word = ConvertSpineWordMetadataToWord(image.ElementAnimationWordData, bundlePath)
            ?? LoadWord(image.Element.WordData, bundlePath);
        var animation = new PageSpineAnimation
        {
            Position = image.Position,
            ContentSize = image.ContentSize,
            Element = LoadElement(image.Element, word),
        };
        // Null and empty both mean no skeleton. Otherwise the folder is what precedes the last
        // slash: a/b for a/b/c.asset, and empty for a bare c.asset, where the index of -1 is
        // raised to 0.
        if (image.SkeletonAssetPath is not [_, ..] path) return animation;

        // Without its first slash the path also finds a skeleton whose folder lies at the top of the bundle.
        animation.AnimationFolderPath = path[..Math.Max(0, path.LastIndexOf('/'))];
        animation.SkeletonDataAsset =
            await AssetBundleHelper.Instance.LoadAssetByPartialPathAsync<SkeletonData>(bundlePath, path.TrimStart('/'));
        if (animation.SkeletonDataAsset is null) log.Warning($"Failed to load SkeletonDataAsset from path: {path}");
        return animation;
    }

    static Color? OwnColor(string? text) => string.IsNullOrEmpty(text) ? null : DataParsingUtils.StringToColor(text);
}

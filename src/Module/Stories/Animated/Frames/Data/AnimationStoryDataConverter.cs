using Pivran.Manager.Story.Shared;
using static Pivran.Manager.Story.Shared.PageConverter;

namespace Pivran.Manager.Story.AnimationStory;

/// <summary>Turns a frame-animated story's page file into metadata, and that into a page with its clips and sounds.</summary>
public static class AnimationStoryDataConverter
{
    static readonly TaggedLog log = new("[ANIMATION_CONVERTER]");

    public static AnimationStoryPageMetadata? ConvertToMetadata(
        RawStoryPage? rawPage, int pageIndex, IReadOnlyDictionary<int, AnimationWordMetadata>? words)
    {
        if (rawPage is null) return Missing<AnimationStoryPageMetadata>("RawAnimationStoryPage is null");

        var metadata = new AnimationStoryPageMetadata
        {
            PageIndex = pageIndex,
            TextBlocks = rawPage.Texts.ConvertAll(text => new AnimationTextBlockMetadata(
                WordOrPlaceholder(words, text.WordId, "Word"), DataParsingUtils.StringToRect(text.BoundingBox))),
        };
        DescribeLook(metadata, rawPage);
        log.Info($"Processing {rawPage.Images.Count} images on page {pageIndex}");
        foreach (var entry in rawPage.Images)
        {
            switch (entry.Type)
            {
                case "animation":
                    metadata.AnimationImages.Add(DescribeClip(entry, words));
                    break;
                case "layout":
                    metadata.Elements.Add(DescribeElement(entry, WordOrPlaceholder(words, entry.WordId, "LayoutElement")));
                    break;
                case "image" when words?.GetValueOrDefault(entry.WordId) is { IconSpritePath.Length: > 0 } word:
                    metadata.Images.Add(DescribePicture(entry, word));
                    break;
                case "image":
                    log.Warning($"Word {entry.WordId} has no picture path for an item of type \"image\"");
                    break;
            }
        }

        return metadata;
    }

    public static AnimationStoryPage? ConvertMetadataToAnimationStoryPage(AnimationStoryPageMetadata? metadata, string bundlePath)
    {
        if (metadata is null) return Missing<AnimationStoryPage>("AnimationStoryPageMetadata is null");

        log.Info($"Converting {metadata.AnimationImages.Count} animation images");
        var page = new AnimationStoryPage
        {
            PageImages = LoadImages<PageImage>(metadata, bundlePath),
            TextBlocks = metadata.TextBlocks.ConvertAll(block => new TextBlock
            {
                BoundingBox = block.BoundingBox,
                WordData = ConvertAnimationWordMetadataToWord(block.WordData, bundlePath),
            }),
            PageAnimationImages = metadata.AnimationImages.ConvertAll(image => LoadClip(image, bundlePath)),
        };
        Load(page, metadata, bundlePath, ConvertWordMetadataToWord);
        return page;
    }

    public static Word? ConvertAnimationWordMetadataToWord(AnimationWordMetadata? metadata, string bundlePath)
    {
        if (metadata is null) return Missing<Word>("AnimationWordMetadata is null");

        var word = LoadWord(metadata, bundlePath)!;
        word.Text = word.Text.Replace("\r\n", "\n");
        word.SoundEffectAudio = AssetBundleHelper.Instance.LoadAudioClip(bundlePath, metadata.SoundEffectAudioPath);
        if (metadata.SoundEffectAudioPath is [_, ..] effectPath)
            LogSound("sound effect audio", word.Id, word.SoundEffectAudio, effectPath);
        if (metadata.AudioPath is [_, ..] path) LogSound("audio", word.Id, word.MainAudio, path);
        else log.Warning($"No audio path for word {word.Id}");
        return word;
    }

    /// <summary>The word of a thing that can be tapped, spelt as its timings have it.</summary>
    public static Word? ConvertWordMetadataToWord(WordMetadata? metadata, string bundlePath)
    {
        var word = LoadWord(metadata, bundlePath);
        word?.Text = TextAsNarrated(metadata!.SyncData, metadata.Text);
        return word;
    }

    static AnimationImageMetadata DescribeClip(RawImage entry, IReadOnlyDictionary<int, AnimationWordMetadata>? words)
    {
        log.Info($"Processing animation image for word {entry.WordId}");
        var word = words?.GetValueOrDefault(entry.WordId);
        if (word is null) log.Warning($"No animation metadata found for word {entry.WordId}");
        else log.Info($"Animation word {entry.WordId} asset path: {word.AnimationAssetPath}");

        var element = DescribeElement(entry, WordOrPlaceholder(words, entry.WordId, "AnimElement"));
        return new AnimationImageMetadata(PointOf(entry.Position), PointOf(entry.ContentSize), element, word,
            entry.AnimationReset ?? true, entry.AnimationTypeTag);
    }

    static PageAnimationImage LoadClip(AnimationImageMetadata image, string bundlePath) => new()
    {
        Position = image.Position,
        ContentSize = image.ContentSize,
        AnimationReset = image.AnimationReset,
        AnimationTypeTag = image.AnimationTypeTag,
        AnimationObject = LoadTemplate(image.AnimationAssetPath, bundlePath),
        Element = LoadElement(image.Element, image.ElementAnimationWordData is { } word
            ? ConvertAnimationWordMetadataToWord(word, bundlePath)
            : ConvertWordMetadataToWord(image.Element.WordData, bundlePath)),
    };

    static SceneObject? LoadTemplate(string? path, string bundlePath)
    {
        if (string.IsNullOrEmpty(path)) return Missing<SceneObject>("Animation asset path is empty for animation image");

        log.Info($"Loading animation asset: {path}");
        if (AssetBundleHelper.Instance.LoadGameObject(bundlePath, path) is not { } template)
            return Missing<SceneObject>($"Failed to load animation object from path: {path}");
        log.Info($"Successfully loaded animation object: {template.Name}");
        return template;
    }

    static void LogSound(string what, int wordId, AudioClip? clip, string path)
    {
        if (clip is null) log.Warning($"Failed to load {what} for word {wordId} from path: {path}");
        else log.Info($"Successfully loaded {what} for word {wordId}: {clip.Name}");
    }

    static T? Missing<T>(string warning) where T : class
    {
        log.Warning(warning);
        return null;
    }
}

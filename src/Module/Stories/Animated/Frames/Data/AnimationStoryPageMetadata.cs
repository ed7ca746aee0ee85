using Pivran.Manager.Story.Shared;

namespace Pivran.Manager.Story.AnimationStory;

public sealed class AnimationStoryPageMetadata : PageMetadata
{
    public List<AnimationImageMetadata> AnimationImages = [];
    public List<AnimationTextBlockMetadata> TextBlocks = [];

    public override IEnumerable<WordMetadata> Words =>
        base.Words.Concat(TextBlocks.Select(block => block.WordData)).Concat(ClipWords);

    public override IEnumerable<string?> SoundPaths =>
        base.SoundPaths.Concat(ClipWords.Select(word => word.SoundEffectAudioPath));

    public override IEnumerable<string?> TemplatePaths => AnimationImages.Select(image => image.AnimationAssetPath);

    IEnumerable<AnimationWordMetadata> ClipWords =>
        AnimationImages.Select(image => image.ElementAnimationWordData).OfType<AnimationWordMetadata>();
}

/// <inheritdoc cref="PageAnimationImage"/>
/// <param name="ElementAnimationWordData">None if the word's file is missing; the element then has a placeholder.</param>
public sealed record AnimationImageMetadata(
    Vector2 Position, Vector2 ContentSize, ElementMetadata Element, AnimationWordMetadata? ElementAnimationWordData,
    bool AnimationReset, string? AnimationTypeTag)
{
    public string? AnimationAssetPath => ElementAnimationWordData?.AnimationAssetPath;
}

public sealed record AnimationTextBlockMetadata(AnimationWordMetadata WordData, Rect BoundingBox);

public sealed class AnimationWordMetadata : WordMetadata
{
    public string SoundEffectAudioPath = "";
    public string AnimationAssetPath = "";
}

/// <param name="StoryId">What the bundle's file name begins with.</param>
public sealed record AnimationStoryMetadata(string StoryId, string BundlePath, int TotalPageCount);

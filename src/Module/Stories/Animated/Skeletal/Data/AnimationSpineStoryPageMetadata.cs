/*
 * Describes a skeletal page before its assets are loaded, with each text and animation tied to its
 * word, and gathers the words and sound paths from all of these into single sequences.
 */
using Pivran.Manager.Story.Shared;

namespace Pivran.Manager.Story.AnimationSpineStory;

public sealed class AnimationSpineStoryPageMetadata : PageMetadata
{
    public List<AnimationSpineImageMetadata> AnimationImages = [];
    public List<AnimationSpineTextBlockMetadata> TextBlocks = [];

    /// <summary>
    /// Worked out anew at each enumeration, so later additions to the lists show up. A word used in
    /// several places is listed several times.
    /// </summary>
    public override IEnumerable<WordMetadata> Words =>
        base.Words.Concat(TextBlocks.Select(block => block.WordData)).Concat(SkeletonWords);

    /// <summary>
    /// A path can be empty, where an effect named no link.
    /// </summary>
    public override IEnumerable<string?> SoundPaths =>
        base.SoundPaths.Concat(SkeletonWords.SelectMany(word => word.SfxAudioPaths));

    /// <summary>
    /// OfType drops the nulls left by animations whose word is missing.
    /// </summary>
    IEnumerable<AnimationSpineWordMetadata> SkeletonWords =>
        AnimationImages.Select(image => image.ElementAnimationWordData).OfType<AnimationSpineWordMetadata>();
}

/// <param name="ElementAnimationWordData">None if the word's file is missing; the element then has a placeholder.</param>
public sealed record AnimationSpineImageMetadata(
    Vector2 Position, Vector2 ContentSize, ElementMetadata Element, AnimationSpineWordMetadata? ElementAnimationWordData)
{
    /// <summary>
    /// Null without a word and empty if the word names no skeleton; the converter treats both
    /// alike.
    /// </summary>
    public string? SkeletonAssetPath => ElementAnimationWordData?.SkeletonAssetPath;
}

/// <inheritdoc cref="TextBlock"/>
public sealed record AnimationSpineTextBlockMetadata(
    AnimationSpineWordMetadata WordData, Rect BoundingBox, Color? NormalColor, Color? HighlightColor, int? FontSize);

public sealed class AnimationSpineWordMetadata : WordMetadata
{
    public List<string> SfxAudioPaths = [];
    public string SkeletonAssetPath = "";
}

/// <param name="StoryId">What the bundle's file name begins with.</param>
public sealed record AnimationSpineStoryMetadata(string StoryId, string BundlePath, int TotalPageCount);

using Pivran.Manager.Story.Shared;

namespace Pivran.Manager.Story.AnimationSpineStory;

public sealed class AnimationSpineStoryPage : StoryPage
{
    public List<PageSpineAnimation> PageSpineAnimations = [];

    /// <summary>A bundle's pages have none.</summary>
    public List<PageImage> PageImages = [];

    /// <summary>In the order of their narration.</summary>
    public List<TextBlock> TextBlocks = [];
}

/// <summary>A skeleton on a page. Its place and size do not move it: it carries its own.</summary>
public sealed class PageSpineAnimation
{
    public Vector2 Position;
    public Vector2 ContentSize;

    /// <summary>None if it could not be loaded.</summary>
    public SkeletonData? SkeletonDataAsset;

    /// <summary>Where its sounds lie in the bundle.</summary>
    public string? AnimationFolderPath;

    public PageElement? Element;
}

/// <summary>What it leaves out is the page's.</summary>
public sealed class TextBlock : Shared.TextBlock
{
    public Color? NormalColor;
    public Color? HighlightColor;
    public int? FontSize;
}

public sealed class AnimationSpineStoryManifest : StoryManifest;

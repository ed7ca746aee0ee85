using Pivran.Manager.Story.Shared;

namespace Pivran.Manager.Story.AnimationStory;

public sealed class AnimationStoryPage : StoryPage
{
    public List<PageAnimationImage> PageAnimationImages = [];
    public List<PageImage> PageImages = [];

    /// <summary>In the order of their narration.</summary>
    public List<TextBlock> TextBlocks = [];
}

/// <summary>Frame-animated stories show only the first.</summary>
public enum AnimationType { FLIMO, Spine }

/// <summary>A clip on a page.</summary>
public sealed class PageAnimationImage
{
    public AnimationType Type;

    /// <summary>Of its centre.</summary>
    public Vector2 Position;

    public Vector2 ContentSize;

    /// <summary>A template that carries a <see cref="FrameClip"/>; none if it could not be loaded.</summary>
    public SceneObject? AnimationObject;

    public PageElement? Element;

    /// <summary>Returns to its first frame after playing.</summary>
    public bool AnimationReset = true;

    /// <summary>"begin" asks for the first frame until the clip is played, which is where every clip waits.</summary>
    public string? AnimationTypeTag;
}

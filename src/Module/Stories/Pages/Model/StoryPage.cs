namespace Pivran.Manager.Story.Shared;

/// <summary>
/// A page of a picture book, ready to be shown. Places and sizes are design units of a page of 1700 x 768, from its bottom
/// left. Pictures and sounds belong to the story's bundle.
/// </summary>
public abstract class StoryPage
{
    /// <inheritdoc cref="PageMetadata.PageIndex"/>
    public int PageIndex;

    public Sprite? BackgroundImageSprite;

    /// <summary>Of the background's centre.</summary>
    public Vector2 BackgroundPosition;

    public List<PageElement> Elements = [];

    /// <summary>Of the word that is being narrated.</summary>
    public Color HighlightColor;

    public Color NormalColor;
    public int FontSize;
}

/// <summary>A thing in the picture that says its name when it is tapped.</summary>
public sealed class PageElement : IPageElement
{
    /// <summary>Where elements overlap, the highest gets the tap.</summary>
    public int ZOrder;

    public Word? WordData;
    public List<TouchArea> TouchAreas = [];

    /// <summary>Stars hint at the lowest first.</summary>
    public int StarOrder;

    IPageWord? IPageElement.WordData => WordData;
}

public sealed class TouchArea
{
    public Rect BoundingBox;

    /// <summary>Without any, the bounding box is the area.</summary>
    public List<Vector2> TouchVertices = [];

    public bool IsStarHint;
}

/// <summary>A text that is narrated in one go. A page shows one at a time.</summary>
public class TextBlock
{
    public Word? WordData;
    public Rect BoundingBox;
}

/// <summary>A picture that lies over the background.</summary>
public class PageImage
{
    /// <summary>Its first two numbers are the picture's centre, not its corner.</summary>
    public Rect ImageRect;

    public Sprite? ImageSprite;

    /// <summary>Its place among the clips of a frame-animated page.</summary>
    public int ZOrder;
}

/// <summary>A word, or the whole text of a block, with its voice.</summary>
public class Word : IPageWord
{
    public int Id { get; set; }
    public string Text { get; set; } = "";
    public AudioClip? MainAudio { get; set; }
    public List<SyncData> SyncData { get; set; } = [];

    /// <summary>Sounds when the word's frame-based clip starts.</summary>
    public AudioClip? SoundEffectAudio { get; set; }

    /// <summary>The sounds of the word's skeleton.</summary>
    public List<AudioClip?> SfxAudios { get; set; } = [];
}

/// <summary>When one word sounds in the narration, and its first and last character in the text, both included.</summary>
public sealed record SyncData(string? Word, int StartTimeMs, int EndTimeMs, int IndexStart, int IndexEnd);

public class StoryManifest
{
    public int TotalPageCount;
    public List<string> PageAssetNames = [];
}

namespace Pivran.Manager.Story.Shared;

/// <summary>A page as its files describe it, before any picture or sound is loaded. Places are in design units.</summary>
public abstract class PageMetadata
{
    /// <summary>Counted from 1 like the files, but from 0 in animated stories.</summary>
    public int PageIndex;

    public BackgroundMetadata? Background;
    public List<ElementMetadata> Elements = [];
    public List<PageImageMetadata> Images = [];
    public Color HighlightColor;
    public Color NormalColor;
    public int FontSize;

    /// <summary>All the pictures that the page needs.</summary>
    public virtual IEnumerable<string?> SpritePaths => Images.Select(image => image.SpritePath).Prepend(Background?.SpritePath);

    /// <summary>All that speaks on the page.</summary>
    public virtual IEnumerable<WordMetadata> Words => Elements.Select(element => element.WordData).OfType<WordMetadata>();

    public virtual IEnumerable<string?> SoundPaths => Words.Select(word => word.AudioPath);

    public virtual IEnumerable<string?> TemplatePaths => [];
}

public sealed class BackgroundMetadata
{
    public string? SpritePath;
    public Vector2 Position;
}

public sealed class PageImageMetadata
{
    /// <inheritdoc cref="PageImage.ImageRect"/>
    public Rect ImageRect;

    public string SpritePath = "";
    public int ZOrder;
}

public sealed class ElementMetadata
{
    public int ZOrder;
    public WordMetadata? WordData;
    public List<TouchAreaMetadata> TouchAreas = [];
    public int StarOrder;
}

public sealed class TouchAreaMetadata
{
    public Rect BoundingBox;
    public List<Vector2> TouchVertices = [];
    public bool IsStarHint;
}

/// <summary>A path is empty where the word has no such file. Only its file name is used.</summary>
public class WordMetadata
{
    public int Id;
    public string? Text;
    public string AudioPath = "";
    public string IconSpritePath = "";
    public List<SyncDataMetadata> SyncData = [];
}

/// <inheritdoc cref="SyncData"/>
public sealed class SyncDataMetadata
{
    public string? Word { get; set; }
    public int StartTimeMs { get; set; }
    public int EndTimeMs { get; set; }
    public int IndexStart { get; set; }
    public int IndexEnd { get; set; }
}

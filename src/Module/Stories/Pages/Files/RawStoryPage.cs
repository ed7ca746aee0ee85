using System.Runtime.Serialization;
using Newtonsoft.Json;

namespace Pivran.Manager.Story.Shared;

/// <summary>
/// What the page files of all picture books hold. Points, rectangles and colours stay texts until
/// <see cref="DataParsingUtils"/> reads them; they are in design units, from the page's bottom left.
/// </summary>
public abstract class RawPage<TImage, TText> where TImage : RawImage where TText : RawText
{
    [JsonProperty("image")] public List<TImage> Images { get; set; } = [];
    [JsonProperty("text")] public List<TText> Texts { get; set; } = [];
    [JsonProperty("bg_img")] public RawBgImg? BackgroundImage { get; set; }
    [JsonProperty("highlight_color")] public string? HighlightColor { get; set; }
    [JsonProperty("normal_color")] public string? NormalColor { get; set; }
    [JsonProperty("fontsize")] public int FontSize { get; set; }

    [OnDeserialized]
    void DropEmptyEntries(StreamingContext context)
    {
        Images.RemoveAll(image => image is null);
        Texts.RemoveAll(text => text is null);
    }
}

/// <summary>The file "{storyId}_page_{n}.json" of a static story, counted from 1.</summary>
public sealed class RawStoryPage : RawPage<RawImage, RawText>;

/// <summary>A plain picture, or a thing that can be tapped.</summary>
public class RawImage
{
    /// <summary>Of a picture's centre.</summary>
    [JsonProperty("position")] public string? Position { get; set; }

    [JsonProperty("contentsize")] public string? ContentSize { get; set; }
    [JsonProperty("star_order")] public int StarOrder { get; set; }
    [JsonProperty("z_order")] public int ZOrder { get; set; }
    [JsonProperty("word_id")] public int WordId { get; set; }
    [JsonProperty("touch")] public List<RawTouch> Touch { get; set; } = [];

    /// <summary>"image" for a plain picture; anything else can be tapped.</summary>
    [JsonProperty("type")] public string? Type { get; set; }

    /// <summary>Animated stories: the animation returns to its start after playing.</summary>
    [JsonProperty("animation_reset")] public bool? AnimationReset { get; set; }

    /// <summary>Animated stories: "begin" holds the first frame until the animation is played.</summary>
    [JsonProperty("animation_type")] public string? AnimationTypeTag { get; set; }

    [OnDeserialized]
    void DropEmptyEntries(StreamingContext context) => Touch.RemoveAll(area => area is null);
}

public class RawTouch
{
    /// <summary>Any point here makes the area one that a star hints at.</summary>
    [JsonProperty("star_position")] public string? StarPosition { get; set; }

    [JsonProperty("boundingbox")] public string? BoundingBox { get; set; }

    /// <summary>Without any, the bounding box is the area.</summary>
    [JsonProperty("vertices")] public List<string?> Vertices { get; set; } = [];
}

/// <summary>A text block. Picture books take colours and sizes from the page, not from here.</summary>
public class RawText
{
    [JsonProperty("word_id")] public int WordId { get; set; }
    [JsonProperty("boundingbox")] public string? BoundingBox { get; set; }
    [JsonProperty("normal_color")] public string? NormalColor { get; set; }
    [JsonProperty("highlight_color")] public string? HighlightColor { get; set; }
    [JsonProperty("fontsize")] public int FontSize { get; set; }
    [JsonProperty("line_height")] public float LineHeight { get; set; }
}

public class RawBgImg
{
    [JsonProperty("path")] public string? Path { get; set; }
    [JsonProperty("position")] public string? Position { get; set; }
}

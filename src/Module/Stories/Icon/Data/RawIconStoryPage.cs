using System.Runtime.Serialization;
using Newtonsoft.Json;
using Pivran.Manager.Story.Shared;

namespace Pivran.Manager.Story.IconStory;

/// <summary>The page file of an icon story: a static page whose text blocks have pictures in them.</summary>
public sealed class RawIconStoryPage : RawPage<RawIconImage, RawIconText>
{
    [JsonProperty("line_height")] public int LineHeight { get; set; }
}

public sealed class RawIconImage : RawImage;

public sealed class RawIconText : RawText
{
    [JsonProperty("config_image")] public List<RawConfigImage> ConfigImages { get; set; } = [];

    [OnDeserialized]
    void DropEmptyEntries(StreamingContext context) => ConfigImages.RemoveAll(image => image is null);
}

/// <summary>A picture that stands in a text in place of its word.</summary>
public sealed class RawConfigImage
{
    [JsonProperty("image_width")] public float ImageWidth { get; set; }
    [JsonProperty("image_height")] public float ImageHeight { get; set; }
    [JsonProperty("word_id")] public int WordId { get; set; }

    /// <summary>The first number tells which occurrence of the word is meant, counted from 1.</summary>
    [JsonProperty("position_num")] public List<int> PositionNum { get; set; } = [];
}

public sealed class RawIconWord : RawWord;

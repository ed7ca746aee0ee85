using Newtonsoft.Json;

namespace Pivran.Manager.Story.VideoStory;

/// <summary>The file "activity/{name}/config.json" of a video story.</summary>
public sealed class RawVideoActivityConfig
{
    /// <summary>One slice for each page.</summary>
    [JsonProperty("data")] public List<RawVideoSliceData>? Data { get; set; } = [];

    [JsonProperty("option")] public RawVideoOption? Option { get; set; }
}

public sealed class RawVideoSliceData
{
    [JsonProperty("start_time_frame")] public int StartTimeFrame { get; set; }
    [JsonProperty("end_time_frame")] public int EndTimeFrame { get; set; }
    [JsonProperty("ending_loop_start_frame")] public int EndingLoopStartFrame { get; set; }
    [JsonProperty("ending_loop_end_frame")] public int EndingLoopEndFrame { get; set; }

    /// <summary>Not a frame: the id of the word whose picture is the page's preview.</summary>
    [JsonProperty("start_frame")] public int StartFrame { get; set; }
}

public sealed record RawVideoOption
{
    [JsonProperty("video_url")] public string? VideoUrl { get; set; }
    [JsonProperty("video_resolution")] public RawVideoResolution? VideoResolution { get; set; }

    /// <summary>The id of the word whose sound is the music.</summary>
    [JsonProperty("background_music")] public int BackgroundMusic { get; set; }
}

public sealed record RawVideoResolution
{
    [JsonProperty("width")] public int Width { get; set; }
    [JsonProperty("height")] public int Height { get; set; }
}

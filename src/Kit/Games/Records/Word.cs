using Newtonsoft.Json;

namespace Pivran.Model.Word;

/// <summary>The word file of a word bundle: all the media that the word has. A file path names an asset in the bundle.</summary>
public sealed class Word
{
    [JsonProperty("text_id")] public int TextID { get; set; }
    [JsonProperty("sentence_type")] public int SentenceType { get; set; }
    [JsonProperty("image")] public List<WordImageData>? ListImage { get; set; }
    [JsonProperty("video")] public List<WordVideoData>? ListVideo { get; set; }
    [JsonProperty("audio")] public List<WordAudioData>? ListAudio { get; set; }
}

public sealed class WordImageData
{
    [JsonProperty("id")] public int ID { get; set; }
    [JsonProperty("file_type")] public string? FileType { get; set; }
    [JsonProperty("title")] public string? Title { get; set; }
    [JsonProperty("images_categories_id")] public int ImagesCategoriesID { get; set; }
    [JsonProperty("text_group_id")] public int TextGroupID { get; set; }
    [JsonProperty("link")] public string? Link { get; set; }
    [JsonProperty("file_path")] public string? FilePath { get; set; }
}

public sealed class WordVideoData
{
    [JsonProperty("id")] public int ID { get; set; }
    [JsonProperty("duration")] public int Duration { get; set; }
    [JsonProperty("description")] public string? Description { get; set; }
    [JsonProperty("tag_title")] public string? TagTitle { get; set; }
    [JsonProperty("video_category_id")] public int VideoCategoryID { get; set; }
    [JsonProperty("link")] public string? Link { get; set; }
    [JsonProperty("file_path")] public string? FilePath { get; set; }
    [JsonProperty("interactive")] public List<VideoInteractive>? Interactive { get; set; }
}

/// <summary>An interaction point of a video, passed to the game as it is.</summary>
public sealed class VideoInteractive
{
    [JsonProperty("name")] public string? Name { get; set; }
    [JsonProperty("maker_name")] public string? MakerName { get; set; }
    [JsonProperty("in")] public string? InTime { get; set; }
    [JsonProperty("out")] public string? OutTime { get; set; }
    [JsonProperty("touch_vector")] public string? TouchVector { get; set; }
}

public sealed class WordAudioData
{
    [JsonProperty("id")] public int ID { get; set; }
    [JsonProperty("tag_title")] public string? TagTitle { get; set; }
    [JsonProperty("sync_data")] public List<SyncData>? ListSyncData { get; set; }
    [JsonProperty("duration")] public int Duration { get; set; }
    [JsonProperty("name_original")] public string? NameOriginal { get; set; }
    [JsonProperty("voices_id")] public string? VoicesId { get; set; }
    [JsonProperty("voices_type_id", NullValueHandling = NullValueHandling.Ignore)] public int VoicesTypeID { get; set; }
    [JsonProperty("link")] public string? Link { get; set; }
    [JsonProperty("file_path")] public string? FilePath { get; set; }
    [JsonProperty("score", NullValueHandling = NullValueHandling.Ignore)] public int Score { get; set; }
}

/// <summary>Where one spoken word stands in the text, and when it is heard.</summary>
public sealed class SyncData
{
    [JsonProperty("w")] public string? Word { get; set; }
    [JsonProperty("ts")] public int IndexStart { get; set; }
    [JsonProperty("te")] public int IndexEnd { get; set; }
    [JsonProperty("s")] public int MilisecondTimeStart { get; set; }
    [JsonProperty("e")] public int MilisecondTimeEnd { get; set; }
}

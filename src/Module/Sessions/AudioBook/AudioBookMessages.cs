using Newtonsoft.Json;

namespace Pivran.Course;

// What the module and the host's audio player tell each other. Members without a key of their own are spelled as they travel.
// A book has two numbers: its item id, by which it is listed and downloaded, and its audio-book id, the key of its progress.

/// <summary>Opens the player. Without a selected item id it begins with the first book.</summary>
public sealed record AudioBookData(int? audio_selected_id, List<AudioBookPlaylistItem> playlist, int current_level_id);

/// <param name="duration">In milliseconds.</param>
public sealed record AudioBookPlaylistItem(
    int id, string name, int duration, string content, string? localAudioPath, string? localThumbPath, string serverThumbPath,
    int levelId, int categoryId, int audioBookId, bool isFavorite);

/// <param name="download_type">"manual" when the child asked for it.</param>
public sealed record AudioBookDownloadRequest(int audio_id, string? download_type);

public sealed record AudioBookDownloadResponse(string localAudioPath, string error)
{
    public bool success => string.IsNullOrEmpty(error);
}

public sealed class AudioBookFavoritePayload
{
    [JsonProperty("id")] public int Id { get; set; }
    [JsonProperty("value")] public bool Value { get; set; }
    [JsonProperty("audio_book_id")] public int AudioBookId { get; set; }
    [JsonProperty("is_paid_lesson")] public bool IsPaidLesson { get; set; }
    [JsonProperty("level_id")] public int LevelId { get; set; }
    [JsonProperty("category_id")] public int? CategoryId { get; set; }
}

public class StartAudioBookPayload
{
    [JsonProperty("source")] public string? Source { get; set; }
    [JsonProperty("lessonType")] public string? LessonType { get; set; }
    [JsonProperty("isPaidLesson")] public bool IsPaidLesson { get; set; }
    [JsonProperty("levelId")] public int LevelId { get; set; }
    [JsonProperty("categoryId")] public string? CategoryId { get; set; }

    /// <summary>The item id.</summary>
    [JsonProperty("lessonId")] public string? Id { get; set; }

    /// <summary>The audio-book id.</summary>
    [JsonProperty("itemId")] public string? ItemId { get; set; }
    [JsonProperty("total")] public int Total { get; set; }
}

public sealed class EndAudioBookPayload : StartAudioBookPayload
{
    [JsonProperty("finished")] public int Finished { get; set; }

    /// <summary>In percent; only 100 is the end of the book.</summary>
    [JsonProperty("completed")] public int Completed { get; set; }
}

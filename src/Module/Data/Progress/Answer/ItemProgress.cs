using Newtonsoft.Json;

namespace Pivran.Game.Model.SyncData;

/// <summary>A child's progress on one item, as the server sends it and as the recorders work on it.</summary>
public abstract class ItemProgress
{
    [JsonProperty("id")] public string? Id { get; set; }
    [JsonProperty("version")] public long Version { get; set; }
    [JsonProperty("is_completed")] public bool IsCompleted { get; set; }
    [JsonProperty("updated_at")] public long UpdatedAt { get; set; } = Clock.UnixSeconds;
}

/// <summary>The progress on an item that has activities, which are named by their ids.</summary>
public abstract class ActivityItemProgress : ItemProgress
{
    [JsonProperty("activity")] public List<int>? Activity { get; set; } = [];
    [JsonProperty("total_act")] public int? TotalAct { get; set; }

    public bool IsActivityCompleted(int activityIndex) => Activity?.Contains(activityIndex) ?? false;

    public void CompleteActivity(int activityIndex)
    {
        if (!IsActivityCompleted(activityIndex)) (Activity ??= []).Add(activityIndex);
        UpdatedAt = Clock.UnixSeconds;
    }
}

public sealed class LessonDetailProgress : ActivityItemProgress
{
    [JsonProperty("item_id")] public string? ItemId { get; set; }
}

public sealed class AudioBookLessonProgress : ItemProgress
{
    [JsonProperty("audio_book_id")] public string? AudioBookId { get; set; }
    [JsonProperty("is_favorite")] public bool IsFavorite { get; set; }
}

public sealed class VideoLessonProgress : ItemProgress
{
    [JsonProperty("video_id")] public string? VideoId { get; set; }
}

using Newtonsoft.Json;

namespace Pivran.Game.Model.SyncData;

/// <summary>Where a child stands in one feature. Every kind of item is called a lesson here.</summary>
public abstract class FeatureProgress<TItem> where TItem : ItemProgress
{
    [JsonProperty("version")] public long Version { get; set; }
    [JsonProperty("lessons")] public List<TItem>? Lessons { get; set; } = [];

    public TItem? GetLessonById(string id) => Lessons?.Find(item => item.Id == id);

    /// <summary>Takes the place of the item with the same id, or is added.</summary>
    public void UpdateLesson(TItem lesson)
    {
        var index = (Lessons ??= []).FindIndex(item => item.Id == lesson.Id);
        if (index < 0) Lessons.Add(lesson);
        else Lessons[index] = lesson;
    }
}

public sealed class StoryProgress : FeatureProgress<StoryLessonProgress>
{
    [JsonProperty("current_level")] public int CurrentLevel { get; set; }
    [JsonProperty("current_lesson_id")] public string? CurrentLessonId { get; set; }
}

public sealed class AudioBookProgress : FeatureProgress<AudioBookLessonProgress>
{
    [JsonProperty("current_level")] public int CurrentLevel { get; set; }
    [JsonProperty("current_lesson_id")] public string? CurrentLessonId { get; set; }
}

public sealed class VideoProgress : FeatureProgress<VideoLessonProgress>
{
    [JsonProperty("current_lesson_id")] public string? CurrentLessonId { get; set; }
}

public sealed class LessonProgress : FeatureProgress<LessonDetailProgress>
{
    [JsonProperty("current_level")] public int CurrentLevel { get; set; }

    /// <summary>The current lesson of each level, by level id.</summary>
    [JsonProperty("current_lesson_id")] public Dictionary<string, string?>? CurrentLessonId { get; set; } = [];

    public string? GetCurrentLessonId(int level) => CurrentLessonId?.GetValueOrDefault(level.ToString());

    public void SetCurrentLessonId(int level, string lessonId) => (CurrentLessonId ??= [])[level.ToString()] = lessonId;
}

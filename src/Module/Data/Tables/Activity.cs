using Newtonsoft.Json;
using Pivran.Data.Models.DTO;
using SQLite;

namespace Pivran.Data.Models.ORM;

/// <summary>The columns of the two tables of activities. They have no key.</summary>
public abstract class Activity
{
    /// <summary>The type of an activity that is a whole story instead of a game.</summary>
    public const int STORY_TYPE = 2;

    public int activityId { get; set; }

    /// <summary>The owner: the id of a lesson or of a story.</summary>
    [Indexed] public int lessonId { get; set; }

    /// <summary>The story that a story activity plays.</summary>
    [Indexed] public int storyId { get; set; }
    public int gameId { get; set; }
    public string? name { get; set; }
    public int type { get; set; }
    public int orderBy { get; set; }
    public string? fileSize { get; set; }
    public string? urlDownload { get; set; }
    public int version { get; set; }
    public string? nameDisplay { get; set; }
    public string? storyDataJson { get; set; }

    protected Activity() { }

    protected Activity(ActivityDto dto)
    {
        activityId = dto.ActivityId;
        lessonId = dto.LessonId;
        storyId = dto.StoryId;
        gameId = dto.GameMainId;
        name = dto.Name;
        type = dto.Type;
        orderBy = dto.OrderBy;
        fileSize = dto.FileSize;
        urlDownload = dto.UrlDownload;
        version = dto.Version;
        nameDisplay = dto.NameDisplay;
        storyDataJson = type == STORY_TYPE && dto.StoryData != null ? JsonConvert.SerializeObject(dto.StoryData) : null;
    }

    public bool IsStoryActivity() => type == STORY_TYPE && !string.IsNullOrEmpty(storyDataJson);

    public bool IsStoryDownloadable() => !string.IsNullOrEmpty(GetStoryData()?.FileBundle);

    public StoryDataDto? GetStoryData() =>
        IsStoryActivity() ? ReadStoryData(storyDataJson!, "Error deserializing story data: ") : null;

    internal static StoryDataDto? ReadStoryData(string json, string failure) =>
        Attempt.Or(null, failure, () => JsonConvert.DeserializeObject<StoryDataDto>(json));
}

public sealed class LessonActivity : Activity
{
    public LessonActivity() { }
    public LessonActivity(ActivityDto dto) : base(dto) { }
}

/// <summary>The activities of ordinary stories and of those of the reading challenge.</summary>
public sealed class StoryActivity : Activity
{
    public StoryActivity() { }
    public StoryActivity(ActivityDto dto) : base(dto) { }
}

using Pivran.Data.Models.DTO;
using Pivran.Data.Models.ORM;

namespace Pivran.DataRepository;

/// <summary>One activity of a lesson or of a story: a game, or a whole story.</summary>
public sealed class ActivityItem
{
    public int id { get; set; }
    public int gameId { get; set; }
    public string thumbPath { get; set; } = "";
    public string gameName { get; set; } = "";
    public string activityNameDisplay { get; set; } = "";

    /// <summary>The activity's archive, or the bundle of the story that it plays.</summary>
    public string downloadPath { get; set; } = "";
    public int type { get; set; }
    public string? storyDataJson { get; set; }
    public int storyId { get; set; }
    public string? storyName { get; set; }
    public string? storyThumb { get; set; }
    public string? storyFileBundle { get; set; }

    public bool IsStoryActivity() => type == Activity.STORY_TYPE && !string.IsNullOrEmpty(storyDataJson);

    public StoryDataDto? GetStoryData() =>
        IsStoryActivity() ? Activity.ReadStoryData(storyDataJson!, "Error deserializing story data in ActivityItem: ") : null;
}

public sealed class LessonActivities
{
    /// <summary>The place after the last activity that the child has learned: 0 for none, the count for the last one.</summary>
    public int currentIndex { get; set; }
    public List<ActivityItem> activities { get; set; } = [];
}

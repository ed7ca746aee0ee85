/*
 * Models levels in groups for stories, lessons and audio books. The abstract types hold the JSON
 * keys that all three kinds share, and the sealed ones merely bind a group to its level type. A
 * key added to a base therefore reaches every kind at once.
 */
using Newtonsoft.Json;

namespace Pivran.Data.Models.DTO;

/// <summary>
/// Free of the level type, so that code can treat a group of any kind alike; the levels themselves
/// are reachable only through the generic type below.
/// </summary>
public abstract class LevelGroupDto
{
    [JsonProperty("id")] public int Id { get; set; }
    [JsonProperty("name")] public string? Name { get; set; }
    [JsonProperty("description")] public string? Description { get; set; }
    [JsonProperty("version")] public int Version { get; set; }
}

public abstract class LevelGroupDto<TLevel> : LevelGroupDto
{
    /// <summary>
    /// For example, {"id":3,"levels":[{"id":7,"order_by":2}]} gives group 3 with one level, whose
    /// Id is 7 and OrderBy 2.
    /// </summary>
    [JsonProperty("levels")] public List<TLevel>? Levels { get; set; }
}

public abstract class LevelDto
{
    [JsonProperty("id")] public int Id { get; set; }
    [JsonProperty("name")] public string? Name { get; set; }
    [JsonProperty("description")] public string? Description { get; set; }
    /// <summary>
    /// Levels carry a position, groups do not.
    /// </summary>
    [JsonProperty("order_by")] public int OrderBy { get; set; }
    [JsonProperty("version")] public int Version { get; set; }
}

/// <summary>The file "story_group_levels.json".</summary>
public sealed class StoryLevelCollectionDto : CollectionDto<StoryLevelGroupDto>;
public sealed class StoryLevelGroupDto : LevelGroupDto<StoryLevelDto>;
public sealed class StoryLevelDto : LevelDto;

/// <summary>The file "lesson_group_levels.json".</summary>
public sealed class LessonLevelCollectionDto : CollectionDto<LessonLevelGroupDto>;
public sealed class LessonLevelGroupDto : LevelGroupDto<LessonLevelDto>;
public sealed class LessonLevelDto : LevelDto;

/// <summary>The file "audio_book_group_levels.json".</summary>
public sealed class AudioBookLevelCollectionDto : CollectionDto<AudioBookLevelGroupDto>;
public sealed class AudioBookLevelGroupDto : LevelGroupDto<AudioBookLevelDto>;
public sealed class AudioBookLevelDto : LevelDto;

using Pivran.Data.Models.DTO;
using SQLite;

namespace Pivran.Data.Models.ORM;

/// <summary>The columns of the three tables of levels.</summary>
public abstract class Level
{
    [PrimaryKey] public int id { get; set; }
    public string? name { get; set; }
    public string? description { get; set; }

    /// <summary>For a lesson level, its stage on the lesson map.</summary>
    public int orderBy { get; set; }
    public int version { get; set; }
    [Indexed] public int groupId { get; set; }

    protected Level() { }

    protected Level(LevelDto dto, int groupId)
    {
        id = dto.Id;
        name = dto.Name;
        description = dto.Description;
        orderBy = dto.OrderBy;
        version = dto.Version;
        this.groupId = groupId;
    }
}

public sealed class StoryLevel : Level
{
    public StoryLevel() { }
    public StoryLevel(StoryLevelDto dto, int groupId) : base(dto, groupId) { }
}

public sealed class LessonLevel : Level
{
    public LessonLevel() { }
    public LessonLevel(LessonLevelDto dto, int groupId) : base(dto, groupId) { }
}

public sealed class AudioBookLevel : Level
{
    public AudioBookLevel() { }
    public AudioBookLevel(AudioBookLevelDto dto, int groupId) : base(dto, groupId) { }
}

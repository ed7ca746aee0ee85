using Pivran.Data.Models.DTO;
using SQLite;

namespace Pivran.Data.Models.ORM;

/// <summary>The columns of the three tables of level groups.</summary>
public abstract class LevelGroup
{
    [PrimaryKey] public int id { get; set; }
    public string? name { get; set; }
    public string? description { get; set; }
    public int version { get; set; }

    protected LevelGroup() { }

    protected LevelGroup(LevelGroupDto dto)
    {
        id = dto.Id;
        name = dto.Name;
        description = dto.Description;
        version = dto.Version;
    }
}

public sealed class StoryLevelGroup : LevelGroup
{
    public StoryLevelGroup() { }
    public StoryLevelGroup(StoryLevelGroupDto dto) : base(dto) { }
}

public sealed class LessonLevelGroup : LevelGroup
{
    public LessonLevelGroup() { }
    public LessonLevelGroup(LessonLevelGroupDto dto) : base(dto) { }
}

public sealed class AudioBookLevelGroup : LevelGroup
{
    public AudioBookLevelGroup() { }
    public AudioBookLevelGroup(AudioBookLevelGroupDto dto) : base(dto) { }
}

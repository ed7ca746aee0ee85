using Pivran.Data.Models.DTO;
using SQLite;

namespace Pivran.Data.Models.ORM;

public sealed class Lesson
{
    [PrimaryKey] public int id { get; set; }
    public string? name { get; set; }
    public string? description { get; set; }
    public string? thumbPath { get; set; }
    [Indexed] public int levelId { get; set; }
    [Indexed] public int categoryId { get; set; }
    public int orderBy { get; set; }
    public int version { get; set; }
    public long datePublish { get; set; }
    public int type { get; set; }
    public bool isDownloaded { get; set; }

    public Lesson() { }

    public Lesson(LessonDto dto)
    {
        id = dto.Id;
        name = dto.Name;
        description = dto.Description;
        thumbPath = dto.Thumb;
        levelId = dto.Levels?.FirstOrDefault() ?? 0;
        categoryId = dto.Categories?.FirstOrDefault() ?? 0;
        orderBy = dto.OrderBy;
        version = dto.Version;
        datePublish = dto.DatePublish;
        type = dto.Type;
    }
}

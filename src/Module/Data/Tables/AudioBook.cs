using Pivran.Data.Models.DTO;
using SQLite;

namespace Pivran.Data.Models.ORM;

[TableIndex("idx_audiobook_list", "datePublish DESC, id, audioBookId, levelId, categoryId, isDownloaded, name")]
[TableIndex("idx_audiobook_number", "audioBookId")]
public sealed class AudioBook
{
    [PrimaryKey] public int id { get; set; }

    /// <summary>The number that progress rows refer to, while list items and download flags use <see cref="id"/>.</summary>
    public int audioBookId { get; set; }
    public string? name { get; set; }
    public string? description { get; set; }
    public string? thumbPath { get; set; }
    public string? audioPath { get; set; }
    public string? size { get; set; }
    public int duration { get; set; }
    public string? content { get; set; }
    public string? extra { get; set; }
    [Indexed] public int levelId { get; set; }
    [Indexed] public int categoryId { get; set; }
    public int version { get; set; }
    public long datePublish { get; set; }
    public bool isDownloaded { get; set; }

    public AudioBook() { }

    public AudioBook(AudioBookDto dto)
    {
        id = dto.Id;
        audioBookId = dto.AudioBookId;
        name = dto.Name;
        description = dto.Description;
        thumbPath = dto.ThumbImage;
        audioPath = dto.File;
        size = dto.Size;
        duration = dto.Duration;
        content = dto.Content;
        extra = dto.Extra;
        levelId = dto.Levels?.FirstOrDefault() ?? 0;
        categoryId = dto.Categories?.FirstOrDefault() ?? 0;
        version = dto.Version;
        datePublish = dto.DatePublish;
    }
}

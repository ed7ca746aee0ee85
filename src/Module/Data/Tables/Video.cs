using Newtonsoft.Json;
using Pivran.Data.Models.DTO;
using SQLite;

namespace Pivran.Data.Models.ORM;

[TableIndex("idx_video_list", "datePublish DESC, id, categoryId, name")]
public sealed class Video
{
    [PrimaryKey] public int id { get; set; }
    [Indexed] public int categoryId { get; set; }
    public string? name { get; set; }
    public string? videoPath { get; set; }
    public string? thumbPath { get; set; }
    public int duration { get; set; }
    public long datePublish { get; set; }
    public bool isDownloaded { get; set; }
    public string? subtitlesJson { get; set; }

    public Video() { }

    public Video(VideoStoryDto dto)
    {
        id = dto.Id;
        categoryId = dto.Categories?.FirstOrDefault() ?? 0;
        name = dto.Name;
        videoPath = dto.Path;
        thumbPath = dto.Thumb;
        duration = dto.Duration;
        datePublish = dto.DatePublish;
        subtitlesJson = dto.Subtitles is { Count: > 0 } ? JsonConvert.SerializeObject(dto.Subtitles) : null;
    }
}

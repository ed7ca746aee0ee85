using Pivran.Data.Models.DTO;
using SQLite;

namespace Pivran.Data.Models.ORM;

public sealed class InteractiveVideo
{
    [PrimaryKey] public int id { get; set; }
    public int gameId { get; set; }
    public int seriesId { get; set; }
    public string? name { get; set; }
    public string? thumbPath { get; set; }
    public string? contentPath { get; set; }
    public int contentVersion { get; set; }
    public int orderBy { get; set; }
    public long datePublish { get; set; }

    public InteractiveVideo() { }

    public InteractiveVideo(InteractiveVideoDto dto)
    {
        id = dto.Id;
        gameId = dto.GameId;
        seriesId = dto.SeriesId;
        name = dto.Name;
        thumbPath = dto.Thumb;
        contentPath = dto.ContentPath;
        contentVersion = dto.ContentVersion;
        orderBy = dto.Order;
        datePublish = dto.DatePublish;
    }
}

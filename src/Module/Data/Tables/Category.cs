using Pivran.Data.Models.DTO;
using SQLite;

namespace Pivran.Data.Models.ORM;

/// <summary>A topic, shared by stories, lessons, videos and audio books.</summary>
public sealed class Category
{
    [PrimaryKey] public int id { get; set; }
    public string? name { get; set; }
    public string? iconPath { get; set; }
    public int orderBy { get; set; }
    public int version { get; set; }
    public bool isDownloaded { get; set; }

    public Category() { }

    public Category(CategoryDto dto)
    {
        id = dto.Id;
        name = dto.Name;
        iconPath = dto.Thumb;
        orderBy = dto.OrderBy;
        version = dto.Version;
    }
}

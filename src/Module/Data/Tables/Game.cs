using Pivran.Data.Models.DTO;
using SQLite;

namespace Pivran.Data.Models.ORM;

public sealed class Game
{
    [PrimaryKey] public int id { get; set; }
    public string? name { get; set; }
    public string? description { get; set; }
    public string? thumbPath { get; set; }
    public int version { get; set; }

    public Game() { }

    public Game(GameDto dto)
    {
        id = dto.Id;
        name = dto.Name;
        description = dto.Description;
        thumbPath = dto.PathImage;
        version = dto.Version;
    }
}

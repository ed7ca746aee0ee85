using Pivran.Data.Models.DTO;
using SQLite;

namespace Pivran.Data.Models.ORM;

/// <summary>The bundle of one game: where it lies and whether it is on this device.</summary>
public sealed class GameData
{
    [PrimaryKey] public int gameId { get; set; }
    public string? path { get; set; }
    public string? version { get; set; }
    public bool isDownloaded { get; set; }

    public GameData() { }

    public GameData(GameBundleInfo dto)
    {
        gameId = dto.GameId;
        path = dto.Path;
        version = dto.Subversion;
    }
}

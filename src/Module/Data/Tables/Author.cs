using Pivran.Data.Models.DTO;
using SQLite;

namespace Pivran.Data.Models.ORM;

public sealed class Author
{
    [PrimaryKey] public int id { get; set; }
    public string? name { get; set; }
    public string? type { get; set; }
    public int version { get; set; }
    public string? audioPath { get; set; }
    public int audioDuration { get; set; }
    public int audioVoicesID { get; set; }
    public bool isDownloaded { get; set; }

    public Author() { }

    public Author(AuthorDto dto)
    {
        var narration = dto.Audio?.FirstOrDefault();
        id = dto.Id;
        name = dto.Name;
        type = dto.Type;
        version = dto.Version;
        audioPath = narration?.Audio;
        audioDuration = narration?.Duration ?? 0;
        audioVoicesID = narration?.VoicesId ?? 0;
    }
}

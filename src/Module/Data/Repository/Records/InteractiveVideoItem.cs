namespace Pivran.DataRepository;

public sealed class InteractiveVideoItem
{
    public int id { get; set; }
    public int gameId { get; set; }
    public int seriesId { get; set; }
    public string? name { get; set; }
    public string? thumbPath { get; set; }
    public string? contentPath { get; set; }
    public int contentVersion { get; set; }
    public int orderBy { get; set; }
}

namespace Pivran.Manager.Home.Video;

public class DataVideo : DataContentItem
{
    /// <summary>In seconds.</summary>
    public int TotalDuration { get; set; }
    public string VideoPath { get; set; } = "";
    public string? SubtitlesJson { get; set; }
}

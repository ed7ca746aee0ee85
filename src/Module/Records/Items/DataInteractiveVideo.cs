namespace Pivran.Manager.Home.Video;

/// <summary>A video that a game interrupts with questions.</summary>
public sealed class DataInteractiveVideo : DataVideo
{
    public int GameId { get; set; }
    public int SeriesId { get; set; }
    public int VideoOrder { get; set; }

    /// <summary>The full address of the interactive content.</summary>
    public string ContentPath { get; set; } = "";
    public int ContentVersion { get; set; }
}

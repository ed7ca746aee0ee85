namespace Pivran.Model.Game.Play;

/// <summary>What the game of an interactive video is started with, in place of a <see cref="GameModel"/>.</summary>
public sealed class InteractiveVideoLaunchData
{
    public int DatasetId;
    public int GameId;
    public int SeriesId;
    public string? ContentPath;
}

namespace Pivran.Model.Game.Play;

/// <summary>The manager of a game that is started with <see cref="InteractiveVideoLaunchData"/>.</summary>
public interface IInteractiveVideoGame;

/// <summary>What the game of an interactive video is started with, in place of a <see cref="GameModel"/>.</summary>
public sealed class InteractiveVideoLaunchData
{
    public int DatasetId;
    public int GameId;
    public int SeriesId;
    public string? ContentPath;
}

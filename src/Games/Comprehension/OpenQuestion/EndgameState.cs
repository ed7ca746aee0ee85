namespace Pivran.Game.OpenQuestion;

public sealed record EndgameDependency(AudioClip Sfx_Endgame);

/// <summary>Plays the closing tune and hands over to the common celebration.</summary>
public sealed class EndgameState : GameState<EndgameDependency>
{
    protected override async Task Visit(CancellationToken visit)
    {
        await SoundCommand.PlayAndWait(SoundChannel.PLAY_MUSIC, Scene.Sfx_Endgame, visit);
        GameEnd.Announce(celebrate: true);
    }
}

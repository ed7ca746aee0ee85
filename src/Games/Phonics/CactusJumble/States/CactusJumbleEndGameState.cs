namespace Pivran.Game.CactusJumble;

public sealed record EndGameDependency(MaskCtrl MaskCtrl);

/// <summary>Uncovers the last fiesta, which stands in for the common celebration.</summary>
public sealed class CactusJumbleEndGameState : GameState<EndGameDependency>
{
    protected override async Task Visit(CancellationToken visit)
    {
        await Scene.MaskCtrl.FadeOutMask().Await(visit);
        GameEnd.Announce(celebrate: false);
        DebugPivran.Log(() => "Event End Game");
    }
}

using Pivran.Game.Helper;

namespace Pivran.Game.VARirerad;

public sealed record EndGameDependency(
    ZurController ZurController, SceneObject PoinNearTreasure, EndGameConfig EndGameConfig,
    ParticalSystemController EndGameParticles);

/// <summary>Zur reaches the treasure. That is the game's own celebration.</summary>
public sealed class EndGameState : GameState<EndGameDependency>
{
    protected override async Task Visit(CancellationToken visit)
    {
        await Scene.ZurController.Move(Scene.PoinNearTreasure.Position, seconds: 1).Await(visit);
        Scene.ZurController.PlayAnimAnMung();
        Scene.EndGameParticles.StartParticleEndGame();
        PlayAudioHelper.PlayAudio(Scene.EndGameConfig.SfxWoohoo);
        await PlayAudioHelper.PlayAudio(Scene.EndGameConfig.SfxVictory, visit);
        GameEnd.Announce(celebrate: false);
    }
}

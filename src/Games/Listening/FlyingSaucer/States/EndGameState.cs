using Pivran.Game.Helper;
using PivranBase.Observer;

namespace Pivran.Game.DAVIdovizev;

public sealed record EndGameStateDependency(
    UFOController UFOController, SceneObject PointPlanet, SceneObject Planet, EndGameConfig EndGameConfig,
    SceneObject PointLeftScene, SceneObject PointMiddlePath);

/// <summary>The saucer flies home to its planet.</summary>
public sealed class EndGameState : GameState<EndGameStateDependency>
{
    const float DriftSeconds = 1000;

    protected override string LeftEarlyWarning => new StepName("EndGameState", "OnEnter").Canceled;

    protected override async Task Visit(CancellationToken visit)
    {
        Run(FlyHome);
        await Wait.Milliseconds(4 * Scene.EndGameConfig.Delay500, visit);
        GameEnd.Announce(celebrate: true);
    }

    async Task FlyHome(CancellationToken visit)
    {
        await Scene.Planet.MoveTo(Scene.PointPlanet.Position, seconds: 0.5f).Await(visit);
        PlayAudioHelper.PlayAudio(Scene.EndGameConfig.SfxFly);
        Scene.UFOController.MoveToThePlanet(Scene.PointPlanet.Position, Scene.PointMiddlePath.Position, seconds: 1);
        await Wait.Milliseconds(2 * Scene.EndGameConfig.Delay500, visit);
        Scene.Planet.MoveTo(Scene.PointLeftScene.Position, DriftSeconds).Eased(Ease.Linear);
        ObserverManager.TriggerEvent(new SoundChannel(SoundChannel.STOP_MUSIC));
    }
}

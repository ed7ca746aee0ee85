namespace Pivran.Game.NinjaEscape;

public sealed record InitDependency(TitleCard LogoGame, SceneObject BlockBgrGate, Canvas CanvasBgr, Canvas CanvasGameplay);

public sealed class NinjaEscapeInitState : GameState<InitDependency, InitData>
{
    protected override Task Visit(InitData data, CancellationToken visit)
    {
        Scene.CanvasBgr.Camera = Scene.CanvasGameplay.Camera = data.Camera;
        Scene.LogoGame.Owner.SetActive(true);
        Scene.BlockBgrGate.Scale = new(2);
        Raise(new StateChannel(StateStatus.IntroStart));
        return Task.CompletedTask;
    }
}

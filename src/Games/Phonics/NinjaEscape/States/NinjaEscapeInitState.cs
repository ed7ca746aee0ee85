namespace Pivran.Game.NinjaEscape;

public sealed record InitDependency(TitleCard LogoGame, SceneObject BlockBgrGate, Canvas CanvasBgr, Canvas CanvasGameplay);

public sealed class NinjaEscapeInitState : GameState<InitDependency>
{
    protected override Task Visit(object? data, CancellationToken visit)
    {
        Scene.CanvasBgr.Camera = Scene.CanvasGameplay.Camera = ((InitData)data!).Camera;
        Scene.LogoGame.Owner.SetActive(true);
        Scene.BlockBgrGate.Scale = new(2);
        Raise(new StateChannel(StateStatus.IntroStart));
        return Task.CompletedTask;
    }
}

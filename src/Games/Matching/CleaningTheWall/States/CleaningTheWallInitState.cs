namespace Pivran.Game.CleaningTheWall;

public sealed record InitStateDependency(TitleCard LogoGame, Canvas CanvasBgr, Canvas CanvasGamePlay);

public sealed class CleaningTheWallInitState : GameState<InitStateDependency, InitData>
{
    protected override Task Visit(InitData data, CancellationToken visit)
    {
        Scene.CanvasBgr.Camera = Scene.CanvasGamePlay.Camera = data.Camera;
        Scene.LogoGame.Owner.SetActive(true);
        Raise(new StateChannel(StateStatus.IntroStart));
        return Task.CompletedTask;
    }
}

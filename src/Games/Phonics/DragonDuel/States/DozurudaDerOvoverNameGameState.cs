namespace Pivran.Game.DozurudaDerOvover;

public sealed record NameGameDependency(
    NameGameController NameGameController, AudioClip AudioNameGame, Canvas CanvasBackground, Canvas CanvasMainGame);

public sealed class DozurudaDerOvoverNameGameState : TitleState<NameGameDependency, NameGameData>
{
    protected override AudioClip SpokenName => Scene.AudioNameGame;

    protected override void Receive(NameGameData data)
    {
        DebugPivran.Log(() => "GO TO STATE NAME GAME ");
        Scene.CanvasBackground.Camera = Scene.CanvasMainGame.Camera = data.SceneCamera;
    }

    protected override Task BeforeName(CancellationToken visit)
    {
        Scene.NameGameController.StartAnimFireLeft();
        Scene.NameGameController.StartAnimFireRight();
        Scene.NameGameController.StartAnimFlagRight();
        Scene.NameGameController.StartAnimFlagLeft();
        return Task.CompletedTask;
    }

    protected override Task AfterName(CancellationToken visit) => Scene.NameGameController.FadeOutNameGame().Await(visit);

    protected override void Finish()
    {
        DebugPivran.Log(() => "Finish NameGame");
        Scene.NameGameController.SetActiveNameGame(false);
        Raise(new StateChannel(StateName.Status.InitStart));
    }
}

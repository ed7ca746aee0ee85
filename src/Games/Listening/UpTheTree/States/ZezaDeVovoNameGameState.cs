namespace Pivran.Game.ZezaDeVovo;

public sealed record NameGameDependency(
    Canvas CanvasBackground, Canvas CanvasMainGame, IntroGameController IntroGameController, AudioClip AudioBackGround,
    AudioClip AudioNameGame, TransformController TransformController);

public sealed class ZezaDeVovoNameGameState : TitleState<NameGameDependency, NameGameData>
{
    protected override AudioClip Music => Scene.AudioBackGround;

    protected override AudioClip SpokenName => Scene.AudioNameGame;

    protected override string LeftEarlyWarning => "ZezaDeVovoNameGameState: Operation cancelled.";

    protected override void Receive(NameGameData data)
    {
        DebugPivran.Log(() => "Enter: ZezaDeVovoNameGameState");
        var camera = data.SceneCamera;
        Scene.CanvasBackground.Camera = Scene.CanvasMainGame.Camera = camera;
        Scene.TransformController.UiCamera = camera;
        Scene.TransformController.CalculateScreenPoints();
    }

    protected override Task BeforeName(CancellationToken visit) => Wait.Milliseconds(500, visit);

    protected override Task AfterName(CancellationToken visit)
    {
        Scene.IntroGameController.FadeOutIcon();
        return Task.CompletedTask;
    }

    protected override void Finish()
    {
        DebugPivran.Log(() => "Triggering InitStart State");
        Raise(new StateChannel(StateName.Status.InitStart));
    }
}

namespace Pivran.Game.ZaradorIvovez;

public sealed record NameGameDependency(
    Canvas CanvasBackground, Canvas CanvasMainGame, IntroNameGameController IntroNameGameController,
    AudioClip AudioBackGround, AudioClip AudioNameGame, MonsterController MonsterController);

public sealed class ZaradorIvovezNameGameState : TitleState<NameGameDependency, NameGameData>
{
    protected override AudioClip Music => Scene.AudioBackGround;

    protected override AudioClip SpokenName => Scene.AudioNameGame;

    protected override string LeftEarlyWarning => "Lumask cancelled before completion.";

    protected override void Receive(NameGameData data)
    {
        DebugPivran.Log(() => "Gotostate None");
        var camera = data.SceneCamera;
        Scene.MonsterController.UiCamera = Scene.CanvasBackground.Camera = Scene.CanvasMainGame.Camera = camera;
        Scene.MonsterController.SetPointFollow();
    }

    protected override async Task BeforeName(CancellationToken visit)
    {
        var title = Scene.IntroNameGameController;
        await title.Move(title.GettransformCenter(), seconds: 1).Await(visit);
        await Wait.Seconds(0.5f, visit);
    }

    protected override async Task AfterName(CancellationToken visit)
    {
        var title = Scene.IntroNameGameController;
        await Wait.Seconds(1, visit);
        await title.Move(title.GettransformEnd(), seconds: 0.5f).Await(visit);
        title.Owner.SetActive(false);
    }

    protected override void Finish()
    {
        DebugPivran.Log(() => "Start Init");
        Raise(new StateChannel(StateName.Status.InitStart));
    }
}

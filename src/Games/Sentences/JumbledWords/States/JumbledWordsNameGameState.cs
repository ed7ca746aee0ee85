using Pivran.Game.Helper;

namespace Pivran.Game.JumbledWords;

public sealed record NameGameDependency(
    IntroNameGameController IntroNameGameController, AudioClip AudioBackGround, AudioClip AudioNameGame, AudioClip AudioJumb,
    Canvas CanvasBackground, Canvas CanvasMainGame, Canvas CanvasZur);

public sealed class JumbledWordsNameGameState : TitleState<NameGameDependency, NameGameData>
{
    const int DELAY_START_GAME = 500;

    protected override AudioClip Music => Scene.AudioBackGround;

    protected override AudioClip SpokenName => Scene.AudioNameGame;

    protected override string LeftEarlyWarning => "NameGameState.OnEnter was cancelled.";

    protected override void Receive(NameGameData data)
    {
        DebugPivran.Log(() => "Gotostate None");
        var camera = data.SceneCamera;
        Scene.CanvasBackground.Camera = Scene.CanvasMainGame.Camera = Scene.CanvasZur.Camera = camera;
    }

    protected override Task BeforeName(CancellationToken visit) => Wait.Milliseconds(DELAY_START_GAME, visit);

    protected override async Task AfterName(CancellationToken visit)
    {
        PlayAudioHelper.PlayAudio(Scene.AudioJumb);
        await Scene.IntroNameGameController.AnimZurJump(visit);
        await Scene.IntroNameGameController.FadeInPanel(visit);
    }

    protected override void Finish()
    {
        DebugPivran.Log(() => "START INIT");
        Raise(new StateChannel(StateName.Status.InitStart));
    }
}

/*
 * Fills in the steps of the title screen for TitleState: music, spoken name, a short pause and the
 * fading of the title card. It also puts island and frog in their starting places, which the later
 * states build on.
 */
namespace Pivran.Game.LeapingFrog;

public sealed record NameGameDependency(
    ListObjectAnswerController ListObjectAnswerController, FrogController FrogController,
    IntroNameGameController IntroNameGameController, AudioClip AudioBackGround, AudioClip AudioNameGame,
    Canvas CanvasBackground, Canvas CanvasMainGame);

public sealed class LeapingFrogNameGameState : TitleState<NameGameDependency, NameGameData>
{
    protected override AudioClip Music => Scene.AudioBackGround;

    protected override AudioClip SpokenName => Scene.AudioNameGame;

    protected override string LeftEarlyWarning => "NameGameState.OnEnter was cancelled.";

    protected override void Receive(NameGameData data)
    {
        DebugPivran.Log(() => "Gotostate None");
        Scene.CanvasBackground.Camera = Scene.CanvasMainGame.Camera = data.SceneCamera;
        // Sets SpaceStartCurrent, from which the first sentence's pads are measured, so it must
        // run before Init.
        Scene.ListObjectAnswerController.InitMap();
        Scene.FrogController.SetPositionStart();
    }

    protected override Task BeforeName(CancellationToken visit) => Wait.Seconds(0.5f, visit);

    protected override Task AfterName(CancellationToken visit) => Scene.IntroNameGameController.FadeOutIcon(visit);

    protected override void Finish()
    {
        DebugPivran.Log(() => "START INIT");
        // The manager answers this with BeginTurn, which enters Init with the turn's sentences.
        Raise(new StateChannel(StateName.Status.InitStat));
    }
}

using Pivran.Game.Helper;

namespace Pivran.Game.FruitJumpRope;

public sealed record NameGameDependency(
    IntroNameGameController IntroNameGameController, AudioClip AudioBackGround, AudioClip AudioNameGame, AudioClip Pop1,
    AudioClip Pop2);

/// <summary>Two fruits pop up beside the title while it is spoken.</summary>
public sealed class FruitJumpRopeNameGameState : TitleState<NameGameDependency>
{
    protected override AudioClip Music => Scene.AudioBackGround;

    protected override AudioClip SpokenName => Scene.AudioNameGame;

    protected override string LeftEarlyWarning => "NameGameState.OnEnter was cancelled.";

    protected override Task BeforeName(CancellationToken visit)
    {
        DebugPivran.Log(() => "Gotostate None");
        Scene.IntroNameGameController.InitIconNameGame();
        return Wait.Seconds(0.25f, visit);
    }

    protected override async Task DuringName(CancellationToken visit)
    {
        PlayAudioHelper.PlayAudio(Scene.Pop1);
        Scene.IntroNameGameController.PopUpIcon1();
        await Wait.Seconds(0.5f, visit);
        PlayAudioHelper.PlayAudio(Scene.Pop2);
        Scene.IntroNameGameController.PopUpIcon2();
    }

    protected override async Task AfterName(CancellationToken visit)
    {
        await Wait.Seconds(0.25f, visit);
        await Scene.IntroNameGameController.MoveOut().Await(visit);
    }

    protected override void Finish()
    {
        DebugPivran.Log(() => "START INIT");
        Raise(new StateChannel(StateName.Status.InitStart));
    }
}

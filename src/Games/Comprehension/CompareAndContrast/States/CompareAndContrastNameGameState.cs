using Pivran.Game.Helper;

namespace Pivran.Game.CompareAndContrast;

public sealed record NameGameDependency(
    IntroNameGameController IntroNameGameController, AudioClip AudioBackGround, AudioClip AudioNameGame, AudioClip Pop,
    AudioClip GuidPicture, AudioClip Slide);

/// <summary>The name pops up in three pieces, and a bar shows the task while it is spoken.</summary>
public sealed class CompareAndContrastNameGameState : TitleState<NameGameDependency>
{
    const float BetweenPieces = 0.2f;

    protected override AudioClip Music => Scene.AudioBackGround;

    protected override AudioClip SpokenName => Scene.AudioNameGame;

    protected override string LeftEarlyWarning => "NameGameState.OnEnter was cancelled.";

    protected override string FailureText => "Exception in NameGameState.OnEnter: ";

    IntroNameGameController Title => Scene.IntroNameGameController;

    protected override Task BeforeName(CancellationToken visit)
    {
        DebugPivran.Log(() => "Gotostate None");
        return Wait.Seconds(0.5f, visit);
    }

    protected override async Task DuringName(CancellationToken visit)
    {
        PlayAudioHelper.PlayAudio(Scene.Pop);
        Title.PopUpPart1();
        await Wait.Seconds(BetweenPieces, visit);
        PlayAudioHelper.PlayAudio(Scene.Pop);
        Title.PopUpPart2();
        await Wait.Seconds(BetweenPieces, visit);
        PlayAudioHelper.PlayAudio(Scene.Pop);
        await Title.PopUpPart3().Await(visit);
    }

    protected override async Task AfterName(CancellationToken visit)
    {
        PlayAudioHelper.PlayAudio(Scene.Slide);
        Title.MoveInBarText(0.5f);
        await PlayAudioHelper.PlayAudio(Scene.GuidPicture, visit);
        await Wait.Seconds(1, visit);
        Title.MoveOutBarText(0.5f);
        Title.MoveOutName(0.5f);
        await Wait.Seconds(1, visit);
    }

    protected override void Finish()
    {
        DebugPivran.Log(() => "Start Init");
        Raise(new StateChannel(StateName.Status.InitStat));
    }
}

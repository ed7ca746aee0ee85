using Pivran.Game.Helper;

namespace Pivran.Game.CompareAndContrast;

public sealed record NameGameDependency(IntroNameGameController Title, ConfigSound Sounds);

/// <summary>The name pops up in three pieces, and a bar shows the task while it is spoken.</summary>
public sealed class CompareAndContrastNameGameState : TitleState<NameGameDependency>
{
    protected override AudioClip Music => Scene.Sounds.BackGround;

    protected override AudioClip SpokenName => Scene.Sounds.NameGame;

    protected override string LeftEarlyWarning => "NameGameState.OnEnter was cancelled.";

    protected override Task BeforeName(CancellationToken visit)
    {
        DebugPivran.Log(() => "Gotostate None");
        return Wait.Seconds(0.5f, visit);
    }

    protected override Task DuringName(CancellationToken visit) => Task.WhenAll(Scene.Title.Parts.Select(async (part, index) =>
    {
        await Wait.Seconds(index * 0.2f, visit);
        PlayAudioHelper.PlayAudio(Scene.Sounds.Pop);
        await part.ScaleTo(1, 0.5f).Eased(Ease.OutElastic).Await(visit);
    }));

    protected override async Task AfterName(CancellationToken visit)
    {
        PlayAudioHelper.PlayAudio(Scene.Sounds.Woosh);
        Scene.Title.MoveInBarText(0.5f);
        await PlayAudioHelper.PlayAudio(Scene.Sounds.GuidPicture, visit);
        await Wait.Seconds(1, visit);
        Scene.Title.MoveOut(0.5f);
        await Wait.Seconds(1, visit);
    }

    protected override void Finish() => Raise(new StateChannel(StateName.Status.InitStat));
}

namespace Pivran.Game.LeapingFrog;

public sealed record NameGameDependency(Pond Pond, IntroNameGameController IntroNameGameController, SoundConfig Sounds);

public sealed class LeapingFrogNameGameState : TitleState<NameGameDependency>
{
    protected override AudioClip Music => Scene.Sounds.BackGround;

    protected override AudioClip SpokenName => Scene.Sounds.NameGame;

    protected override string LeftEarlyWarning => "NameGameState.OnEnter was cancelled.";

    protected override Task BeforeName(CancellationToken visit)
    {
        DebugPivran.Log(() => "Gotostate None");
        Scene.Pond.Row.InitMap();
        Scene.Pond.Frog.SetPositionStart();
        return Wait.Seconds(0.5f, visit);
    }

    protected override Task AfterName(CancellationToken visit) => Scene.IntroNameGameController.FadeOutIcon(visit);

    protected override void Finish() => Raise(new StateChannel(StateName.Status.InitStat));
}

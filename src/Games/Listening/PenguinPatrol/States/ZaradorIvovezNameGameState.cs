namespace Pivran.Game.ZaradorIvovez;

public sealed record NameGameDependency(
    IntroNameGameController IntroNameGameController, MonsterController MonsterController, ConfigSound Sounds);

public sealed class ZaradorIvovezNameGameState : TitleState<NameGameDependency>
{
    protected override AudioClip Music => Scene.Sounds.BackGround;

    protected override AudioClip SpokenName => Scene.Sounds.NameGame;

    protected override string LeftEarlyWarning => "Lumask cancelled before completion.";

    protected override async Task BeforeName(CancellationToken visit)
    {
        DebugPivran.Log(() => "Gotostate None");
        Scene.MonsterController.SetPointStart();
        await Scene.IntroNameGameController.MoveIn(seconds: 1).Await(visit);
        await Wait.Seconds(0.5f, visit);
    }

    protected override async Task AfterName(CancellationToken visit)
    {
        await Wait.Seconds(1, visit);
        await Scene.IntroNameGameController.MoveOut(seconds: 0.5f).Await(visit);
    }

    protected override void Finish() => Raise(new StateChannel(StateName.Status.InitStart));
}

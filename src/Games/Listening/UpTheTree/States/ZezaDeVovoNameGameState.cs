namespace Pivran.Game.ZezaDeVovo;

public sealed record NameGameDependency(IntroGameController IntroGameController, ConfigSound Sounds);

public sealed class ZezaDeVovoNameGameState : TitleState<NameGameDependency>
{
    protected override AudioClip Music => Scene.Sounds.BackGround;

    protected override AudioClip SpokenName => Scene.Sounds.NameGame;

    protected override Task BeforeName(CancellationToken visit)
    {
        DebugPivran.Log(() => "Enter: ZezaDeVovoNameGameState");
        return Wait.Milliseconds(500, visit);
    }

    protected override Task AfterName(CancellationToken visit)
    {
        Scene.IntroGameController.FadeOutIcon();
        return Task.CompletedTask;
    }

    protected override void Finish() => Raise(new StateChannel(StateName.Status.InitStart));
}

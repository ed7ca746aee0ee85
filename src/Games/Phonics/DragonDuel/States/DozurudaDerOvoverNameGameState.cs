namespace Pivran.Game.DozurudaDerOvover;

public sealed record NameGameDependency(NameGameController NameGameController, ConfigSound Sounds);

public sealed class DozurudaDerOvoverNameGameState : TitleState<NameGameDependency>
{
    protected override AudioClip SpokenName => Scene.Sounds.NameGame;

    protected override Task AfterName(CancellationToken visit) => Scene.NameGameController.FadeOutNameGame().Await(visit);

    protected override void Finish()
    {
        DebugPivran.Log(() => "Finish NameGame");
        Raise(new StateChannel(StateName.Status.InitStart));
    }
}

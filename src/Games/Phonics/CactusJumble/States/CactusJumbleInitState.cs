namespace Pivran.Game.CactusJumble;

public sealed record InitDependency(BackGroundCtrl BackGroundCtrl);

public sealed class CactusJumbleInitState : GameState<InitDependency>
{
    protected override Task Visit(CancellationToken visit)
    {
        Scene.BackGroundCtrl.SetHeightBgr();
        Raise(new StateChannel(StateStatus.IntroStart));
        return Task.CompletedTask;
    }
}

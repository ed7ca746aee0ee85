namespace Pivran.Game.FireFighter;

public sealed record InitStateDependency(CharacterCtrl CharacterCtrl);

public sealed class FireFighterInitState : GameState<InitStateDependency>
{
    protected override Task Visit(CancellationToken visit)
    {
        Scene.CharacterCtrl.MoveToPosStart();
        Raise(new StateChannel(StateStatus.IntroStart));
        return Task.CompletedTask;
    }
}

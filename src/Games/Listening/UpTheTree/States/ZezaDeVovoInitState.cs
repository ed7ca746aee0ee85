namespace Pivran.Game.ZezaDeVovo;

public sealed record InitDependency(BoughManager BoughManager, TransformController TransformController);

/// <summary>Arranges the words for all boughs of the game, and loads the first ones.</summary>
public sealed class ZezaDeVovoInitState : GameState<InitDependency>
{
    protected override Task Visit(object? data, CancellationToken visit)
    {
        DebugPivran.Log(() => "Gotostate Init");
        Scene.TransformController.GenerateRounds(((InitData)data!).ListButtonAnswer);
        Scene.BoughManager.InitBough();
        Raise(new StateChannel(StateName.Status.InitFinish));
        return Task.CompletedTask;
    }
}

namespace Pivran.PivranGo.BERS02WordMachine;

public sealed record BERS02WordMachinePrepareNextTurnStateDataObjectDependency(
    SceneObject Question, SceneObject PointSentenceLoad);

/// <summary>Puts the sentence back at the beginning of the belt.</summary>
public sealed class BERS02WordMachinePrepareNexturnState : GameState<BERS02WordMachinePrepareNextTurnStateDataObjectDependency>
{
    protected override Task Visit(CancellationToken visit)
    {
        Scene.Question.Position = Scene.PointSentenceLoad.Position;
        Raise(new BERS02WordMachineEvent(Events.NextTurnFinish));
        return Task.CompletedTask;
    }
}

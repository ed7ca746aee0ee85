namespace Pivran.PivranGo.BERS02WordMachine;

public sealed record BERS02WordMachineDragStateDataObjectDependency(
    List<BERS02WordMachineDragAnswer> ListAnswer, BERS02WordMachineGuiding Guiding);

/// <summary>While one answer is carried, the others are locked.</summary>
public sealed class BERS02WordMachineDragState : GameState<BERS02WordMachineDragStateDataObjectDependency, BERS02WordMachineDragStateData>
{
    protected override Task Visit(BERS02WordMachineDragStateData data, CancellationToken visit)
    {
        var carried = data.EventData.NameObject;
        Scene.Guiding.DestroyGuding();
        Scene.ListAnswer.Where(box => box.Owner.Name != carried).SetOpen(false);
        return Task.CompletedTask;
    }
}

namespace Pivran.PivranGo.BERS02WordMachine;

public sealed record BERS02WordMachineGuidingStateDataObjectDependency(
    Controls Controls, BERS02WordMachineGuiding Guiding, AudioClip[] AudiosCTA);

/// <summary>Waits for the child. The end of each hint enters it anew, so hints repeat while nothing is touched.</summary>
public sealed class BERS02WordMachineGuidingState
    : GameState<BERS02WordMachineGuidingStateDataObjectDependency, BERS02WordMachineGuidingStateData>
{
    readonly DragIdleTimer idle = new(seconds: 5);

    protected override async Task Visit(BERS02WordMachineGuidingStateData data, CancellationToken visit)
    {
        var (clickNumbers, dragWrongNumbers) = data;
        Scene.Controls.SetOpen(true);
        var right = Scene.Controls.ListAnswer.First(box => box.IsCorrect).Owner;
        var call = Chance.Pick(Scene.AudiosCTA);
        Scene.Guiding.IntantiateGuiding(right, call, dragWrongNumbers, clickNumbers, blguiding5s: false);
        await idle.Due(visit);
        Scene.Guiding.IntantiateGuiding(right, call, dragWrongNumbers, clickNumbers, blguiding5s: true);
    }
}

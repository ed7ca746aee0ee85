namespace Pivran.PivranGo.BERS02WordMachine;

public sealed class BERS02WordMachineSystem : GameFSMSystem
{
    protected override void OnWake()
    {
        Add(Events.InitStart, new BERS02WordMachineInitState());
        Add(Events.IntroStart, new BERS02WordMachineIntroState());
        Add(Events.Drag, new BERS02WordMachineDragState());
        Add(Events.Click, new BERS02WordMachineClickState());
        Add(Events.DragDone, new BERS02WordMachineDragDoneState());
        Add(Events.NextTurnStart, new BERS02WordMachinePrepareNexturnState());
        Add(Events.Outro, new BERS02WordMachineOutroState());
        Add(Events.Guiding, new BERS02WordMachineGuidingState());
    }
}

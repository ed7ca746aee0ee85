using Pivran.XQ5;

namespace Pivran.PivranGo.BERS02WordMachine;

public sealed class BERS02WordMachineGameManager : RoutedGameManager<BERS02WordMachineEvent>
{
    protected override string FirstEvent => Events.InitStart;
}

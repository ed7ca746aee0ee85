using Pivran.XQ5;

namespace Pivran.PivranGo.BERS01BrickLayer;

public sealed class BERS01GameManager : RoutedGameManager<BERS01Event>
{
    protected override string FirstEvent => BERS01Event.InitStart;
}

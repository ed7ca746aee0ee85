namespace Pivran.XQ5.BERV09PlugInBulds;

public sealed class BERV09PIBNavigator : WordGameNavigator<BERV09PIBState>
{
    protected override (BERV09PIBState State, object? Data) Route(Adapter adapter, BERV09PIBState requested, object? data)
    {
        DebugPivran.Log(() => $"currentState: {requested}");
        return requested switch
        {
            BERV09PIBState.InitData => (requested, adapter.GetData<BERV09PIBInitStateData>(turn)),
            BERV09PIBState.IntroGame => (requested, adapter.GetData<IntroData>(turn)),
            BERV09PIBState.PlayGame => (requested, data ?? new BERV09PIBPlayStateData(IsSkipGuiding: false, IsReplay: false)),
            BERV09PIBState.NextTurnGame => (AdvanceTurn(adapter) ? requested : BERV09PIBState.OutroGame, null),
            _ => (requested, null),
        };
    }
}

using Pivran.XQ5;

namespace Pivran.Game.BERV08.CatchingFireflies;

public sealed class BERV08Navigator : WordGameNavigator<BERV08StateEvent>
{
    protected override (BERV08StateEvent State, object? Data) Route(Adapter adapter, BERV08StateEvent requested, object? data)
    {
        DebugPivran.Log(() => $"BERV08: {requested}");
        if (requested == BERV08StateEvent.GAME_PLAY_FINISH)
        {
            DebugPivran.Log(() => "StopAllSound");
            EndGame(showAnimationEndGame: false);
        }

        return (requested, requested switch
        {
            BERV08StateEvent.INIT_STATE_START => adapter.GetData<BERV08InitStateData>(turn),
            BERV08StateEvent.BEGIN_DRAG_START_START => new BERV08BeginDragStateData((BERV08Firefly)data!),
            BERV08StateEvent.NEXT_STATE_START => new BERV08NextStateData(adapter.GetMaxTurn(), NextTurn: ++turn),
            _ => data,
        });
    }
}

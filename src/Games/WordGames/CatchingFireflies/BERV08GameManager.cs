using Pivran.XQ5;

namespace Pivran.Game.BERV08.CatchingFireflies;

public enum BERV08StateEvent
{
    INIT_STATE_START, INTRO_STATE_START, CHECK_STATE_START, CHOOSE_STATE_START, CHOOSE_CORRECT, CHOOSE_WRONG,
    GUIDING_STATE_START, BEGIN_DRAG_START_START, NEXT_STATE_START, END_STATE_START, GAME_PLAY_FINISH,
}

public readonly record struct BERV08Event(string EventName, object? Data) : IRoutedEvent
{
    public BERV08Event(BERV08StateEvent name, object? data = null) : this($"{name}", data) { }
}

public sealed class BERV08GameManager : RoutedGameManager<BERV08Event>
{
    protected override string FirstEvent => nameof(BERV08StateEvent.INIT_STATE_START);
}

public sealed class BERV08System : GameFSMSystem
{
    protected override void OnWake()
    {
        Add(BERV08StateEvent.INIT_STATE_START, new BERV08InitState());
        Add(BERV08StateEvent.INTRO_STATE_START, new BERV08IntroState());
        Add(BERV08StateEvent.CHOOSE_STATE_START, new BERV08ChooseState());
        Add(BERV08StateEvent.CHECK_STATE_START, new BERV08CheckState());
        Add(BERV08StateEvent.NEXT_STATE_START, new BERV08NextState());
        Add(BERV08StateEvent.BEGIN_DRAG_START_START, new BERV08BeginDragState());
        Add(BERV08StateEvent.GUIDING_STATE_START, new BERV08GuidingState());
        Add(BERV08StateEvent.END_STATE_START, new BERV08EndState());
    }
}

using Pivran.XQ5;

namespace Pivran.Game.BEPV03;

public readonly record struct BEPV03Event(string EventName, object? Data = null) : IRoutedEvent;

/// <summary>The names of the game's events and states.</summary>
public static class GameEvent
{
    public const string CheckPermission = "CHECK_PERMISSION_STATE", Init = "INIT_STATE_START", Intro = "INTRO_STATE_START";
    public const string RecordBegin = "RECORD_BEGIN_STATE_START", RecordResult = "RECORD_RESULT_SUCCESS_STATE_START";
    public const string NextTurn = "NEXT_TURN_STATE_START", Ending = "ENDING_STATE_START", GamePlayEnd = "GAME_PLAY_END";
}

public sealed class BEPV03GameManager : RoutedGameManager<BEPV03Event>
{
    protected override string FirstEvent => GameEvent.CheckPermission;
}

public sealed class BEPV03System : GameFSMSystem
{
    protected override void OnWake()
    {
        Add(GameEvent.CheckPermission, new BEPV03CheckPermissionState());
        Add(GameEvent.Init, new BEPV03InitState());
        Add(GameEvent.Intro, new BEPV03IntroState());
        Add(GameEvent.RecordBegin, new BEPV03RecordBeginState());
        Add(GameEvent.RecordResult, new BEPV03ReceiveResultState());
        Add(GameEvent.Ending, new BEPV03EndTurnState());
        Add(GameEvent.GamePlayEnd, new BEPV03EndGameState());
    }
}

using Pivran.XQ5;
using PivranBase.Observer;

namespace Pivran.PivranGo.BERS01BrickLayer;

/// <summary>The game's one channel. Every event enters a state, and so ends the waits of the state before it.</summary>
public readonly record struct BERS01Event(string EventName, object? Data = null) : IRoutedEvent
{
    public const string InitStart = "INIT_STATE_START", InitFinish = "INIT_STATE_FINISH";
    public const string IntroStart = "INTRO_STATE_START", IntroFinish = "INTRO_STATE_FINISH";
    public const string PrepareStart = "PREPARE_STATE_START", PivranControl = "PIVRAN_CONTROLL_STATE";
    public const string GamePlay = "GAME_PLAY_STATE", Checking = "CHECKING_STATE";
    public const string CorrectAnswer = "CORRECT_ANSWER", WrongAnswer = "WRONG_ANSWER", EndTurn = "END_TURN";
    public const string EndGameStart = "END_GAME_STATE_START", EndGameFinish = "END_GAME_STATE_FINISH";

    public static void Post(string name, object? data = null) => ObserverManager.TriggerEvent(new BERS01Event(name, data));

    /// <summary>Posts one of the <see cref="PlayEvent"/> names.</summary>
    public static void Report(string name, object? data = null) => Post(GamePlay, new BERS01EventData(name, data));

    /// <summary>Posts one of the <see cref="PivranCommand"/> names.</summary>
    public static void Command(string command) => Post(PivranControl, command);
}

public sealed record BERS01EventData(string ObjectName, object? ObjectData);

/// <summary>What wall, bricks and Zur report to the game-control state.</summary>
public static class PlayEvent
{
    public const string SyncStop = "SYNCTEXT_STOP", SyncBegin = "SYNC_TEXT_BEGIN", SyncEnd = "SYNC_TEXT_END";
    public const string GapStart = "SYNC_TEXT_EMPTY_BLOCK_START", GapEnd = "SYNC_TEXT_EMPTY_BLOCK_END";
    public const string DisableTouch = "DISABLE_TOUCH", EnableTouch = "ENABLE_TOUCH", ItemDoneAppear = "ITEM_DONE_APPEAR";
    public const string DoneMoving = "DONE_MOVING", ItemSmashed = "ITEM_SMASHED", SmashDone = "SMASH_DONE";
    public const string GuideCatch = "GUIDE_CATCH", GuideReset = "GUIDE_CONTROL_RESET";
}

/// <summary>What Zur is told. Two of the names end with a blank.</summary>
public static class PivranCommand
{
    public const string Idle = "PIVRAN_IDE", Happy = "PIVRAN_HAPPY ", Cry = "PIVRAN_CRY", Wave = "PIVRAN_WAVE";
    public const string Stop = "PIVRAN_STOP", Smash = "PIVRAN_SMASH", Congratulations = "PIVRAN_CONGRATULATIONS";
    public const string Wow = "PIVRAN_WOW ", Follow = "PIVRAN_FOLLOW", NotFollow = "PIVRAN_NOT_FOLLOW";
    public const string ChangeLayer = "PIVRAN_CHANGE_LAYER";
}

/// <summary>Which reading of the sentence it is: the first, a replay, or the one with the gap filled.</summary>
public enum BERS01Status { begin, in_game, end }

/// <summary>A brick was tapped, or dropped on the gap.</summary>
/// <param name="ObjectName">Its text.</param>
/// <param name="IndexObject">Its place in the row.</param>
public readonly record struct BERS01UserInputChanel(string EventName, string ObjectName, int IndexObject, GapAnswer Data)
{
    public const string Click = "BUTTON_CLICK", Drag = "BUTTON_DRAG";
}

public sealed class BERS01UserInputListenner : ChannelListener<BERS01UserInputChanel>
{
    public override void OnMMEvent(BERS01UserInputChanel eventType)
    {
        var (name, text, index, answer) = eventType;
        if (name is BERS01UserInputChanel.Click or BERS01UserInputChanel.Drag)
            BERS01Event.Post(BERS01Event.Checking, new BERS01CheckingStateData(text, index, answer));
    }
}

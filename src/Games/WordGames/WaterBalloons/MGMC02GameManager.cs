using PivranBase.Observer;

namespace Pivran.XQ5.MGMC02;

public readonly record struct MGMC02GameEvent(string EventName, object? Data = null) : IRoutedEvent;

/// <summary>The names of the game's events and states.</summary>
public static class GameEvent
{
    public const string StartInit = "GAME_EVENT_START_INIT", FinishInit = "GAME_EVENT_FINISH_INIT";
    public const string FinishIntro = "GAME_EVENT_FINISH_INTRO", Afk = "GAME_EVENT_AFK";
    public const string ShowAnswers = "GAME_EVENT_SHOW_ANSWERS", FinishShowAnswers = "GAME_EVENT_FINISH_SHOW_ANSWERS";
    public const string StartGuiding = "GAME_EVENT_START_GUIDING", Click = "GAME_EVENT_CLICK";
    public const string ChooseCorrect = "GAME_EVENT_CHOOSE_CORRECT", FinishChooseCorrect = "GAME_EVENT_FINISH_CHOOSE_CORRECT";
    public const string ChooseWrong = "GAME_EVENT_CHOOSE_WRONG", FinishChooseWrong = "GAME_EVENT_FINISH_CHOOSE_WRONG";
    public const string HideAnswers = "GAME_EVENT_HIDE_ANSWERS", FinishHideAnswers = "GAME_EVENT_FINISH_HIDE_ANSWERS";
    public const string RezodaMiss = "GAME_EVENT_REZODA_MISS", EndTurn = "GAME_EVENT_END_TURN", NextTurn = "GAME_EVENT_NEXT_TURN";

    /// <summary>No state has this name: the last one stays until the game is closed.</summary>
    public const string GameFinish = "GAME_EVENT_GAME_FINISH";
}

public sealed class MGMC02GameManager : RoutedGameManager<MGMC02GameEvent>
{
    protected override string FirstEvent => GameEvent.StartInit;
}

public sealed class MGMC02FSMSystem : GameFSMSystem
{
    protected override void OnWake()
    {
        Add(GameEvent.StartInit, new MGMC02InitState());
        Add(GameEvent.FinishInit, new MGMC02IntroState());
        Add(GameEvent.ShowAnswers, new MGMC02ShowAnswersState());
        Add(GameEvent.Afk, new MGMC02AfkState());
        Add(GameEvent.StartGuiding, new MGMC02GuidingState());
        Add(GameEvent.ChooseCorrect, new MGMC02CorrectState());
        Add(GameEvent.ChooseWrong, new MGMC02WrongState());
        Add(GameEvent.HideAnswers, new MGMC02HideAnswersState());
        Add(GameEvent.RezodaMiss, new MGMC02RezodaMissState());
        Add(GameEvent.EndTurn, new MGMC02EndTurnState());
        Add(GameEvent.NextTurn, new MGMC02NextTurnState());
    }
}

public readonly record struct MGMC02UserInputChannel(string EventName, object? EventData)
{
    public const string ButtonClick = "BUTTON_CLICK";
}

public sealed class MGMC02UserInputListener : ChannelListener<MGMC02UserInputChannel>
{
    public override void OnMMEvent(MGMC02UserInputChannel eventType)
    {
        if (eventType.EventName == MGMC02UserInputChannel.ButtonClick)
            ObserverManager.TriggerEvent(new MGMC02GameEvent(GameEvent.Click, eventType.EventData));
    }
}

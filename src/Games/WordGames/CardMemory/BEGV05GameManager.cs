using Pivran.XQ5;
using PivranBase.Observer;

namespace Pivran.Game.BEGV05Card;

public readonly record struct BEGV05GameEvent(string EventName, object? Data = null) : IRoutedEvent;

/// <summary>The names of the game's events and states.</summary>
public static class GameEvent
{
    public const string StartInit = "GAME_EVENT_START_INIT", FinishInit = "GAME_EVENT_FINISH_INIT";
    public const string FinishIntro = "GAME_EVENT_FINISH_INTRO", Afk = "GAME_EVENT_AFK";
    public const string StartGuiding = "GAME_EVENT_START_GUIDING", Click = "GAME_EVENT_CLICK";
    public const string ClickingDone = "GAME_EVENT_CLICKING_DONE", MatchingDone = "GAME_EVENT_MATCHING_DONE";
    public const string ChooseCorrect = "GAME_EVENT_CHOOSE_CORRECT", ChooseCorrectDone = "GAME_EVENT_CHOOSE_CORRECT_DONE";
    public const string ChooseWrong = "GAME_EVENT_CHOOSE_WRONG", ChooseWrongDone = "GAME_EVENT_CHOOSE_WRONG_DONE";
    public const string StartReview = "GAME_EVENT_START_REVIEW", FinishReview = "GAME_EVENT_FINISH_REVIEW";
}

public sealed class BEGV05GameManager : RoutedGameManager<BEGV05GameEvent>
{
    protected override string FirstEvent => GameEvent.StartInit;
}

public sealed class BEGV05FSMSystem : GameFSMSystem
{
    protected override void OnWake()
    {
        Add(GameEvent.StartInit, new BEGV05InitState());
        Add(GameEvent.FinishInit, new BEGV05IntroState());
        Add(GameEvent.Afk, new BEGV05AFKState());
        Add(GameEvent.StartGuiding, new BEGV05GuidingState());
        Add(GameEvent.Click, new BEGV05ClickingState());
        Add(GameEvent.ChooseCorrect, new BEGV05CorrectState());
        Add(GameEvent.ChooseWrong, new BEGV05WrongState());
        Add(GameEvent.StartReview, new BEGV05ReviewState());
        Add(GameEvent.FinishReview, new BEGV05EndGameState());
    }
}

public readonly record struct BEGV05UserInputChannel(string EventName, object? EventData)
{
    public const string ButtonClick = "BUTTON_CLICK";
}

public sealed class BEGV05UserInputListener : ChannelListener<BEGV05UserInputChannel>
{
    public override void OnMMEvent(BEGV05UserInputChannel eventType)
    {
        if (eventType.EventName == BEGV05UserInputChannel.ButtonClick)
            ObserverManager.TriggerEvent(new BEGV05GameEvent(GameEvent.Click, eventType.EventData));
    }
}

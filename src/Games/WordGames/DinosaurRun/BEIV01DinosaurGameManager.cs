/*
 * Ties the game together: the event type, the shared names, the first event and the table of
 * states. An event's name goes to the navigator, which answers with the name of a state, and that
 * name must be one registered in OnWake.
 */
using Pivran.XQ5;

namespace Pivran.Game.BEIV01Dinosaur;

/// <summary>
/// Data carries what the next state needs, such as the guiding hand. The navigator also reads its
/// absence as a choice.
/// </summary>
public readonly record struct BEIV01DinosaurEvent(string EventName, object? Data = null) : IRoutedEvent;

/// <summary>The names of the game's events and states.</summary>
public static class GameEvent
{
    /// <summary>
    /// Start names serve as both event and state. Finish names are events only, which the navigator
    /// translates.
    /// </summary>
    public const string InitStart = "INIT_STATE_START", InitFinish = "INIT_STATE_FINISH";
    public const string IntroStart = "INTRO_STATE_START", IntroFinish = "INTRO_STATE_FINISH";
    public const string Guiding = "GUIDING_STATE", Trigger = "TRIGGER_STATE";
    public const string ItemFinish = "TRIGGER_ITEM_FINISH_STATE", ObstacleFinish = "TRIGGER_OBSTACLE_FINISH_STATE";
    public const string TriggerDoneStart = "TRIGGER_DONE_STATE_START", TriggerDoneFinish = "TRIGGER_DONE_STATE_FINISH";
    public const string EndGameStart = "ENDGAME_STATE_START", EndGameFinish = "ENDGAME_STATE_FINISH";
}

public sealed class BEIV01DinosaurGameManager : RoutedGameManager<BEIV01DinosaurEvent>
{
    protected override string FirstEvent => GameEvent.InitStart;
}

public sealed class BEIV01DinosaurSystem : GameFSMSystem
{
    protected override void OnWake()
    {
        // The keys must match the state names that the navigator returns.
        Add(GameEvent.InitStart, new BEIV01DinosaurInitState());
        Add(GameEvent.IntroStart, new BEIV01DinosaurIntroState());
        Add(GameEvent.Guiding, new BEIV01DinosaurGuidingState());
        Add(GameEvent.Trigger, new BEIV01DinosaurTriggerState());
        Add(GameEvent.TriggerDoneStart, new BEIV01DinosaurTriggerDoneState());
        Add(GameEvent.EndGameStart, new BEIV01DinosaurEndGameState());
    }
}

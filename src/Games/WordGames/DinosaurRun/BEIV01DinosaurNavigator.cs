using Pivran.XQ5;

namespace Pivran.Game.BEIV01Dinosaur;

/// <summary>Counts the falls in a row. The turn never changes: only the first list of words is played.</summary>
public sealed class BEIV01DinosaurNavigator : RoutedNavigator
{
    readonly WrongCount numberTriggerObstacle = new(untilHelp: 3);

    public override (string State, object? Data) GetData(Adapter adapter, string eventName, object? eventData)
    {
        if (eventName == GameEvent.ItemFinish) numberTriggerObstacle.Reset();
        return eventName switch
        {
            GameEvent.InitStart => (eventName, adapter.GetData<BEIV01PlayData>(turn)),
            GameEvent.InitFinish => (GameEvent.IntroStart, null),
            GameEvent.IntroFinish or GameEvent.TriggerDoneFinish when eventData is not null => (GameEvent.Guiding, eventData),
            GameEvent.Trigger => (eventName, eventData),
            GameEvent.ItemFinish => Resume(needsGuiding: false),
            GameEvent.ObstacleFinish => Resume(needsGuiding: numberTriggerObstacle.Add()),
            GameEvent.TriggerDoneFinish => (GameEvent.EndGameStart, null),
            GameEvent.EndGameFinish => EndGame(showAnimationEndGame: true),
            _ => Stay,
        };
    }

    static (string State, object? Data) Resume(bool needsGuiding) =>
        (GameEvent.TriggerDoneStart, new BEIV01DinosaurTriggerDoneStateData(needsGuiding));
}

using Pivran.Course;
using Pivran.Event;
using PivranBase.Observer;

public static class GameEnd
{
    /// <summary>Reports the game as played through, with or without the common celebration.</summary>
    public static void Announce(bool celebrate) =>
        ObserverManager.TriggerEvent(
            new EventChannel(TypeEvent.EndGame, new LessonEndGameData { ShowAnimationEndGame = celebrate }));

    /// <summary>Closes a game that cannot go on. Ending it would count the activity as completed.</summary>
    public static void Abandon() => ObserverManager.TriggerEvent(new EventChannel(TypeEvent.CloseGame));
}

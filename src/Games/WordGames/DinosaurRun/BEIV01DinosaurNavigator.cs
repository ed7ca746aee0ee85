/*
 * Decides which state follows an event and with what data. It also counts falls, so that three in
 * a row bring the hint back, and it turns the lack of a further group into the end of the game.
 */
using Pivran.XQ5;

namespace Pivran.Game.BEIV01Dinosaur;

/// <summary>The turn never changes: only the first list of words is played.</summary>
public sealed class BEIV01DinosaurNavigator : RoutedNavigator
{
    /// <summary>The falls in a row.</summary>
    int numberTriggerObstacle;

    public override (string State, object? Data) GetData(Adapter adapter, string eventName, object? eventData)
    {
        switch (eventName)
        {
            case GameEvent.InitStart:
                return (eventName, adapter.GetData<BEIV01DinosaurInitStateData>(turn));
            case GameEvent.InitFinish:
                return (GameEvent.IntroStart, null);
            // Must stand before the plain TriggerDoneFinish case: with a hand the event leads to
            // the hint, without one it falls through to the end game.
            case GameEvent.IntroFinish or GameEvent.TriggerDoneFinish when eventData is BEIV01GuidingHand hand:
                return (GameEvent.Guiding, new BEIV01DinosaurGuidingStateData(hand));
            case GameEvent.Trigger:
                return (eventName, eventData);
            case GameEvent.ItemFinish:
                // A collected word breaks the row of falls.
                numberTriggerObstacle = 0;
                return (GameEvent.TriggerDoneStart, new BEIV01DinosaurTriggerDoneStateData(numberTriggerObstacle));
            case GameEvent.ObstacleFinish:
                // Counts first, so the third fall gives 3 and asks for guiding. Setting the field
                // back to 0 leaves the record at 3, and the next hint takes three more falls.
                var done = new BEIV01DinosaurTriggerDoneStateData(++numberTriggerObstacle);
                if (done.NeedsGuiding) numberTriggerObstacle = 0;
                return (GameEvent.TriggerDoneStart, done);
            case GameEvent.TriggerDoneFinish:
                return (GameEvent.EndGameStart, null);
            case GameEvent.EndGameFinish:
                return EndGame(showAnimationEndGame: true);
            default:
                return Stay;
        }
    }
}

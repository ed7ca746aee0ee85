using Pivran.XQ5;

namespace Pivran.PivranGo.BERS01BrickLayer;

public sealed class BERS01Navigator : RoutedNavigator
{
    /// <summary>After the game's first wrong answer, all later turns offer two bricks.</summary>
    bool isThreeAnswer = true;

    /// <summary>Counts on from turn to turn.</summary>
    int wrongPress;

    string correctAns;

    public override (string State, object? Data) GetData(Adapter adapter, string eventName, object? eventData)
    {
        DebugPivran.Log(() => eventName);
        switch (eventName)
        {
            case BERS01Event.InitStart or BERS01Event.PivranControl:
                return (eventName, eventData);
            case BERS01Event.InitFinish:
                return (BERS01Event.IntroStart, null);
            case BERS01Event.IntroFinish:
                Log.Info("Go to Intro");
                Log.Info($"value IsThree Intro{isThreeAnswer}");
                return (BERS01Event.PrepareStart, TurnData(adapter));
            case BERS01Event.EndTurn when AdvanceTurn(adapter):
                Log.Info($"value IsThree Nextturn {isThreeAnswer}");
                return (BERS01Event.PrepareStart, TurnData(adapter));
            case BERS01Event.EndTurn:
                return (BERS01Event.EndGameStart, null);
            case BERS01Event.GamePlay:
                var report = eventData as BERS01EventData;
                if (report?.ObjectName == PlayEvent.GuideCatch) wrongPress = 0;
                return (eventName, new BERS01GameControllStateData(turn, report?.ObjectName, report?.ObjectData));
            case BERS01Event.Checking when eventData is BERS01CheckingStateData pick:
                return (eventName, pick with { Turn = turn, WrongPress = wrongPress, CorrectAns = correctAns });
            case BERS01Event.WrongAnswer:
                isThreeAnswer = false;
                wrongPress++;
                return Stay;
            case BERS01Event.EndGameFinish:
                return EndGame(showAnimationEndGame: false);
            default:
                return Stay;
        }
    }

    BERS01PrepareStateData TurnData(Adapter adapter)
    {
        var data = adapter.GetData<BERS01PrepareStateData>(turn);
        correctAns = data.CorrectAns;
        return data with { IsThreeAnswer = isThreeAnswer };
    }
}

using Pivran.XQ5;
using PivranBase.Record;

namespace Pivran.Game.BEPV03;

/// <summary>Gives each item two tries, and keeps the score of the latest one for each word.</summary>
public sealed class BEPV03Navigator : RoutedNavigator
{
    const int Tries = 2;

    readonly Dictionary<int, int> dictionaryScore = [];
    int currentNumberOfPracticePerWord;

    public override (string State, object? Data) GetData(Adapter adapter, string eventName, object? eventData) => eventName switch
    {
        GameEvent.CheckPermission => (eventName, null),
        GameEvent.Init => (eventName, new BEPV03InitStateData(Item(adapter), IsFirstTurnVideo: true)),
        GameEvent.Intro or GameEvent.RecordBegin => (eventName, Item(adapter)),
        GameEvent.RecordResult => (eventName, KeepScore(new((SpeechResponseData)eventData!, Item(adapter)))),
        GameEvent.NextTurn => AfterTry(adapter, wasRight: (bool)eventData!),
        _ => Stay,
    };

    BEPV03ItemData Item(Adapter adapter) => adapter.GetData<BEPV03ItemData>(turn);

    BEPV03ReceiveResultStateData KeepScore(BEPV03ReceiveResultStateData result)
    {
        dictionaryScore[result.ItemData.WordId] = (int)MathF.Ceiling(result.DataRespone.score);
        return result;
    }

    (string State, object? Data) AfterTry(Adapter adapter, bool wasRight)
    {
        if (!wasRight && ++currentNumberOfPracticePerWord < Tries)
            return (GameEvent.Init, new BEPV03InitStateData(Item(adapter), IsFirstTurnVideo: false));

        currentNumberOfPracticePerWord = 0;
        return AdvanceTurn(adapter) ? (GameEvent.Ending, null) : SilenceAndEnter(GameEvent.GamePlayEnd, dictionaryScore);
    }
}

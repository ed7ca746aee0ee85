using Pivran.XQ5;

namespace Pivran.Game.BEPV03;

/// <summary>Gives each item two tries.</summary>
public sealed class BEPV03Navigator : RoutedNavigator
{
    const int Tries = 2;

    /// <summary>The score of the latest try at each word, rounded up.</summary>
    public Dictionary<int, int> DictionaryScore { get; } = [];

    /// <summary>The failed tries at the present item.</summary>
    public int CurrentNumberOfPracticePerWord { get; private set; }

    public override (string State, object? Data) GetData(Adapter adapter, string eventName, object? eventData) => eventName switch
    {
        GameEvent.CheckPermission => (eventName, null),
        GameEvent.Init => Show(adapter, withVideo: true),
        GameEvent.Intro => (eventName, adapter.GetData<BEPV03IntroStateData>(turn)),
        GameEvent.RecordBegin => (eventName, adapter.GetData<BEPV03RecordBeginStateData>(turn)),
        GameEvent.RecordResult => (eventName, KeepScore(adapter, (BEPV03ReceiveResultStateData)eventData!)),
        GameEvent.NextTurn => AfterTry(adapter, isDone: (bool)eventData!),
        _ => Stay,
    };

    (string State, object? Data) Show(Adapter adapter, bool withVideo) =>
        (GameEvent.Init, adapter.GetData<BEPV03InitStateData>(turn) with { IsFirstTurnVideo = withVideo });

    BEPV03ReceiveResultStateData KeepScore(Adapter adapter, BEPV03ReceiveResultStateData result)
    {
        var item = adapter.GetData<BEPV03ItemData>(turn);
        var turnPoint = (int)MathF.Ceiling(result.DataRespone.score);
        DictionaryScore[item.WordId] = turnPoint;
        return result with { ItemData = item };
    }

    (string State, object? Data) AfterTry(Adapter adapter, bool isDone)
    {
        if (!isDone && ++CurrentNumberOfPracticePerWord < Tries) return Show(adapter, withVideo: false);

        CurrentNumberOfPracticePerWord = 0;
        var hasMore = AdvanceTurn(adapter);
        DebugPivran.Log(() => hasMore ? "EndTurn---------------" : "EndGame---------------");
        return hasMore ? (GameEvent.Ending, null) : SilenceAndEnter(GameEvent.GamePlayEnd, DictionaryScore);
    }
}

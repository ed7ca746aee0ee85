namespace PivranBase.Record;

/// <summary>What is known of an utterance before it is spoken.</summary>
public sealed class PVRecorderV2ScoringBaseData
{
    /// <summary>The longest it may last, in seconds.</summary>
    public int timeSend;

    public OrderedDictionary<string, string> socketParams;
    public object? decisionData;
    public string text;
}

public sealed class PVRecorderSocketDecisionData
{
    public int score;
}

/// <summary>What every message of the scoring server has.</summary>
public sealed class PVRecorderSocketKeepConnectionCode
{
    public string? message;
    public int type;
}

/// <summary>Tells the server that its result has arrived and that the connection goes on to the next utterance.</summary>
public sealed class PVRecorderSocketV2KeepSocketConnectionAction
{
    public int type = 2;
}

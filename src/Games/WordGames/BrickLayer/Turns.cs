namespace Pivran.PivranGo.BERS01BrickLayer;

/// <summary>One turn.</summary>
/// <param name="SentenceWords">The sentence as the bricks show it.</param>
/// <param name="IndexWordLearnInSentence">Which of them is left out.</param>
public sealed record BERS01PlayConversationData(GapQuestion Question, List<string> SentenceWords, int IndexWordLearnInSentence);

/// <param name="ListAns">The right answer comes first.</param>
/// <param name="IsThreeAnswer">Nobody has given a wrong answer in an earlier turn.</param>
public sealed record BERS01PrepareStateData(
    TimedSentence Sentense, List<string> SentenceWords, int IndexWordLearnInSentence, string CorrectAns, List<GapAnswer> ListAns,
    int Turn, bool IsThreeAnswer);

public sealed record BERS01GameControllStateData(int Turn, string? EventName, object? EventData);

/// <param name="Word">The text of the chosen brick.</param>
/// <param name="ItemInstanceId">Its place in the row.</param>
/// <param name="WrongPress">The wrong answers before this one since the right brick last wobbled.</param>
public sealed record BERS01CheckingStateData(
    string Word, int ItemInstanceId, GapAnswer DataAns, int Turn = 0, int WrongPress = 0, string? CorrectAns = null);

namespace Pivran.PivranGo.BERS01BrickLayer;

/// <param name="Words">As the bricks show them.</param>
/// <param name="GapWord">The index of the word that is left out.</param>
public sealed record BERS01PlayConversationData(GapQuestion Question, List<string> Words, int GapWord);

public sealed record BERS01PrepareStateData(BERS01PlayConversationData Content, int Turn, bool IsThreeAnswer);

public sealed record BERS01GameControllStateData(int Turn, string? EventName, object? EventData);

/// <param name="WrongPress">The wrong answers before this one since the right brick last wobbled.</param>
public sealed record BERS01CheckingStateData(BERS01Answer Brick, int Turn = 0, int WrongPress = 0, string? CorrectAns = null);

namespace Pivran.Game.VARirerad;

public sealed record DataConfig(List<Turn> ListTurn);

public sealed record Turn(List<AnswerData> ListAnswer);

/// <param name="Audio">Only the right answer has one.</param>
public sealed record AnswerData(string? Text, AudioClip? Audio, bool IsCorrect);

public sealed record InitData(List<AnswerData> ListAnswerData, int MaxTurn, Camera? Camera);

public sealed record NextTurnData(int MaxTurn, int CurrentTurn);

static class Rounds
{
    /// <summary>One entry for each turn, ending with the list's last. With more turns than entries, they come round.</summary>
    public static List<T> ForTurns<T>(this List<T> entries, int turns) =>
        [.. Enumerable.Range(0, turns).Select(turn => entries[^(1 + (turns - 1 - turn) % entries.Count)])];
}

namespace Pivran.Game.ZodaroviRizu;

public sealed record Turn(ButtonAnswer AnswerRight, List<ButtonAnswer> ListWordWrong);

/// <summary>What one stone shows. Only a right word has a recording.</summary>
public sealed record ButtonAnswer(string TextAnswer, bool IsCorrect = false, AudioClip? AudioAnswer = null);

/// <summary>The stones of a turn's three rounds.</summary>
public sealed record InitData(ButtonAnswer AnswerRightRound, List<ButtonAnswer> ListRound2, List<ButtonAnswer> ListRound3)
{
    public int CurrentTurn { get; init; }
}

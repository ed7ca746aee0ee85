namespace Pivran.Game.ZodaroviRizu;

public sealed record Turn(Word AnswerRight, List<Word> ListWordWrong);

/// <summary>Only a right word has its id and its recording.</summary>
public sealed record Word(int IdWord, bool IsCorrect, string TextWord, AudioClip? AudioWord);

/// <summary>What one stone shows.</summary>
public sealed record ButtonAnswer(int IdAnswer, bool IsCorrect, AudioClip? AudioAnswer, string TextAnswer);

/// <summary>The stones of a turn's three rounds.</summary>
public sealed record InitData(ButtonAnswer AnswerRightRound, List<ButtonAnswer> ListRound2, List<ButtonAnswer> ListRound3)
{
    public int CurrentTurn { get; init; }
}

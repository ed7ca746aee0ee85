namespace Pivran.Game.DozurudaDerOvover;

public sealed record Turn(List<TurnMini> ListMiniTurn);

/// <summary>One word, and its sounds in the order of their buttons.</summary>
public sealed record TurnMini(QuestionLabel QuestionLabel, List<ButtonAnswer> ListButtonAnswer);

public sealed record QuestionLabel(
    AudioClip? AudioQuestion, AudioClip? AudioAnswerCorrect, string TextQuestion, string TextAnswerCorrect);

public sealed record ButtonAnswer(bool IsCorrect, AudioClip? AudioAnswer, string TextAnswer);

public sealed record InitData(List<TurnMini> ListMiniTurn);

public sealed record FalseData(int IndexbuttonFalse);

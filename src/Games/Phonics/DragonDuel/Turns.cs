namespace Pivran.Game.DozurudaDerOvover;

public sealed record Turn(List<MiniTurn> ListMiniTurn);

/// <summary>One word, and its sounds in the order of their buttons.</summary>
public sealed record MiniTurn(Question Question, List<Answer> ListAnswer);

public sealed record Question(string TextQuestion, AudioClip? AudioTextQuestion);

public sealed record Answer(string TextAnswer, AudioClip? AudioAnswer, bool IsCorrect);

/// <summary>What the scene shows of a word.</summary>
public sealed record TurnMini(QuestionLabel QuestionLabel, List<ButtonAnswer> ListButtonAnswer);

public sealed record QuestionLabel(
    AudioClip? AudioQuestion, AudioClip? AudioAnswerCorrect, string TextQuestion, string TextAnswerCorrect);

public sealed record ButtonAnswer(bool IsCorrect, AudioClip? AudioAnswer, string TextAnswer);

public sealed record NameGameData(Camera? SceneCamera);

public sealed record InitData(List<TurnMini> ListMiniTurn);

public sealed record FalseData(int IndexbuttonFalse);

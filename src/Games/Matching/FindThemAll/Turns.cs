namespace Pivran.Game.FunQuizzesSortingTwo;

public sealed record DataConfig(List<Turn> ListTurn);

/// <param name="ListAnswer">The right answer comes first.</param>
public sealed record Turn(Question Question, List<Answer> ListAnswer);

/// <summary>A question in pieces, such as "Find every" and "banana".</summary>
public sealed record Question(List<AudioClip?> ListAudioQuestion, List<string?> ListTextQuestion);

public sealed record Answer(Sprite? ImageAnswer, bool IsCorrect);

public sealed record InitData(Turn Turn);

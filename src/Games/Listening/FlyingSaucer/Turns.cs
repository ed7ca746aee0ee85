namespace Pivran.Game.DAVIdovizev;

public sealed record DataConfig(List<WordQuestion> ListWordQuestion, List<Turn> ListTurn);

public sealed record WordQuestion(string? Word, AudioClip? AudioWord, AudioClip? AudioDescribe, bool IsCorrect = false);

/// <param name="ListWord">Two or three, from left to right.</param>
public sealed record Turn(List<WordQuestion> ListWord);

public sealed record DataGame(List<WordQuestion> ListWordQuestion);

public sealed record DataTurn(Turn DataGamePlay);

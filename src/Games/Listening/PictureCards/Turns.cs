namespace Pivran.Game.ZerizOroRido;

public sealed record DataConfig(List<Turn> ListTurn);

/// <param name="ListElement">One for each card, from left to right.</param>
public sealed record Turn(AudioClip? AudioWord, List<Element> ListElement);

public sealed record Element(bool IsCorrect, Sprite? Image, string? Word, AudioClip? AudioWord);

public sealed record IntroData(Turn DataTurn);

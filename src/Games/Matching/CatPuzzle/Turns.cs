namespace Pivran.Game.CatPuzzle;

/// <param name="IsActive">False for a filler: a card whose picture does not come in this turn.</param>
public sealed record Word(int IdWord, string TextWord, AudioClip? AudioWord, Sprite? SpriteWord, bool IsActive = true);

public sealed record Turn(List<Word> ListWord);

/// <summary>A turn's cards in their order, and its pictures in theirs.</summary>
public sealed record InitData(List<Word> ListAnswer, List<Word> ListQuestion);

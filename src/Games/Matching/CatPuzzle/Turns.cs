namespace Pivran.Game.CatPuzzle;

public sealed record Turn(List<Word> ListWord);

/// <param name="IsActive">False for a filler: a card whose picture does not come in this turn.</param>
public sealed record Word(bool IsActive, int IdWord, AudioClip? AudioWord, string TextWord, Sprite? SpriteWord);

/// <summary>A turn's cards in their order, and its pictures in theirs.</summary>
public sealed record InitData(List<Answer> ListAnswer, List<Question> ListQuestion);

/// <summary>A card.</summary>
public sealed record Answer(int IdAnswer, string TextAnswer, AudioClip? AudioAnswer);

/// <summary>A picture.</summary>
public sealed record Question(int IdQuestion, string TextQuestion, Sprite? SpQuestion);

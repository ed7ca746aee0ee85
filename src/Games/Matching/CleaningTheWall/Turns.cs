namespace Pivran.Game.CleaningTheWall;

public sealed record Lesson(string Word, Sprite? SpriteWord, AudioClip? AudioClip);

/// <summary>A turn: its word, and the different words from which the wrong answers are drawn.</summary>
public sealed record GamePlayStateData(Lesson Right, List<Lesson> Others);

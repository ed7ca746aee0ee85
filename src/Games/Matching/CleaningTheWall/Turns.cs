namespace Pivran.Game.CleaningTheWall;

public sealed record Lesson(string Word, Sprite? SpriteWord, AudioClip? AudioClip);

/// <summary>The words to play, one for each turn, and after them those that only fill up the choices.</summary>
public sealed record DataLesson(List<Lesson> Lessons, Camera? Camera);

public sealed record InitData(Camera? Camera);

/// <param name="Turn">The place of the turn's word in the lists, which hold all words of the lesson.</param>
public sealed record GamePlayStateData(int Turn, string[] LstWord, Sprite?[] SpritesWord, AudioClip?[] AudioClips);

public record ChoiceData(int Turn, AudioClip?[] AudioClips);

public sealed record GamePlayStateCorrectImgData(int Turn, Sprite?[] SpritesWord, AudioClip?[] AudioClips)
    : ChoiceData(Turn, AudioClips);

public sealed record GamePlayStateCorrectTxtData(int Turn, string[] LstWord, AudioClip?[] AudioClips)
    : ChoiceData(Turn, AudioClips);

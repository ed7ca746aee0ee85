namespace Pivran.Game.MagicE;

/// <summary>A short word, and the long word that a final e makes of it.</summary>
public sealed record Turn(Word WordQuestion, Word WordAnswer);

/// <param name="LetterAudios">The sounds of the short word's letters; the long word has none.</param>
public sealed record Word(string Text, AudioClip? WordAudio, List<AudioClip?> LetterAudios);

public sealed record IntroStateData(Word WordQuestion, Word WordAnswer);

/// <param name="ListButtonStar">The stars of this turn; the last is the one with the e.</param>
/// <param name="AudioQuestion">The short word.</param>
public sealed record DataTransfer(List<ButtonStarController> ListButtonStar, AudioClip? AudioQuestion);

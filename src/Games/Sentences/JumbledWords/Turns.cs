namespace Pivran.Game.JumbledWords;

/// <summary>A word that turns into its picture when it is placed. It must be written exactly as the sentence has it.</summary>
public sealed record KeyWord(string Text, Sprite? Picture);

public sealed record InitData(TimedSentence Sentence, List<KeyWord> KeyWords);

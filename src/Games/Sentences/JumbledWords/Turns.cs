namespace Pivran.Game.JumbledWords;

/// <summary>One sentence.</summary>
/// <param name="ListTextWordRight">
/// The key words, which turn into their pictures when they are placed. Each must be written exactly as the sentence has it.
/// </param>
public sealed record InitData(TimedSentence Sentence, List<Sprite?> ListImageAnswerRight, List<string> ListTextWordRight);

public sealed record NameGameData(Camera? SceneCamera);

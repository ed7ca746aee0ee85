namespace Pivran.Game.HatchingEggs;

/// <summary>A row of three to six eggs, each with its question.</summary>
public sealed record Turn(List<MiniTurn> ListMiniTurn);

/// <param name="AudioCTA">What is said before the word.</param>
/// <param name="ListWord">One for each hen.</param>
public sealed record MiniTurn(string Question, AudioClip? AudioQuestion, AudioClip AudioCTA, List<Word> ListWord);

/// <param name="AudioText">Only the right word has one.</param>
public sealed record Word(string Text, AudioClip? AudioText, bool IsCorrect);

public sealed record DataGamePlay(List<MiniTurn> ListMiniTurn);

public sealed record NextTurnData(int MaxTurn, int MaxMiniTurn);

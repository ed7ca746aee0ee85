namespace Pivran.Game.BreakTheEgg;

public sealed record DataConfig(List<ButtonEggData> ConfigEgg);

/// <param name="AlphabetAnser">The phonic that is written on the shell; empty if the game has none.</param>
/// <param name="TextAnswer">The word inside.</param>
public sealed record ButtonEggData(
    string AlphabetAnser, string TextAnswer, Sprite? ImageAnswer, AudioClip? AudioWord, AudioClip? AudioPhonic);

public sealed record InitStateData(List<ButtonEggData> ListButtonEggData);

namespace Pivran.Game.VADiz;

public sealed record DataConfig(List<DataTurn> ListTurn);

/// <param name="ListLetter">The word's phonics, one for each television.</param>
/// <param name="ListAnswer">One for each answer button, from left to right.</param>
public sealed record DataTurn(
    string Word, Sprite? ImageWord, AudioClip? AudioWord, List<string> ListLetter, List<AudioClip?> ListAudioLetter,
    List<Answer> ListAnswer);

public sealed record Answer(Sprite? ImageAnswer, bool IsCorrect);

namespace Pivran.Game.VADiz;

public sealed record DataConfig(List<Turn> ListTurn);

/// <param name="ListAnswer">One for each answer button, from left to right.</param>
public sealed record Turn(Question Question, List<Answer> ListAnswer);

/// <param name="ListLetter">The word's phonics, one for each television.</param>
public sealed record Question(
    List<string> ListLetter, List<AudioClip?> ListAudioLetter, string WordQuestion, AudioClip? AudioWordQuestion,
    Sprite? ImageWord);

/// <summary>What the introduction gets of a turn.</summary>
public sealed record DataTurn(
    string Word, Sprite? ImageWord, AudioClip? AudioWord, List<string> ListLetter, List<AudioClip?> ListAudioLetter,
    List<Answer> ListAnswer);

public sealed record Answer(Sprite? ImageAnswer, bool IsCorrect);

namespace Pivran.Game.FindingRainbows;

public sealed record DataConfig(List<Turn> ListTurn);

public sealed record Turn(Question Question, List<Answer> ListAnswer);

/// <param name="ListLetter">The word's syllables as they are written, in the order of their clips.</param>
public sealed record Question(
    string Word, AudioClip? AudioNormal, AudioClip? AudioSlow, List<AudioClip?> ListAudioLetter, List<string> ListLetter);

/// <param name="Number">A count of syllables.</param>
public sealed record Answer(string Number, bool IsCorrect);

public sealed record DataTurn(List<Answer> ListAnswer, Question Question);

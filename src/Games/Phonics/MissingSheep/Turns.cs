namespace Pivran.Game.RadoriruZeder;

public sealed record DataConfig(List<Turn> ListTurn);

public sealed record Turn(Question Question, List<Answer> ListAnswer)
{
    public string MissingLetter => ListAnswer.First(answer => answer.IsCorrect).Letter;
}

/// <param name="ListLetter">The word's phonics; a split one is written as a_e.</param>
public sealed record Question(
    string Word, AudioClip? AudioWord, Sprite? ImageQuestion, List<AudioClip?> ListAudioLetter, List<string> ListLetter)
{
    /// <summary>What the sheep of the row carry, from left to right.</summary>
    public List<string> SheepLetters { get; } = new WordSounds(Word, ListLetter).Pieces();
}

public sealed record Answer(string Letter, AudioClip? AudioLetter, bool IsCorrect);

public sealed record DataTurn(Turn Turn);

public sealed record ReviewData(
    List<string> ListDataReview, string TextReview, List<AudioClip?> ListAudioLetter, AudioClip? AudioWord);

namespace Pivran.Game.WordFactory;

/// <summary>Each answer belongs to the question at the same position, whatever their words.</summary>
public sealed record Turn(AudioClip? AudioClipCTA, List<Question> LstQuestion, List<Answer> LstAnswer);

public sealed record Question(Word Content);

public sealed record Answer(Word Content);

/// <summary>What a card shows: a picture with an empty text, or a text without a picture.</summary>
/// <param name="Name">The word itself, however it is shown.</param>
public sealed record Word(string Name, string Text, Sprite? Sprite, AudioClip? AudioClip)
{
    public bool IsSameAs(Word other) => WordComparer.ByText.Equals(Name, other.Name);
}

public sealed record InitData(Camera? Camera);

public sealed record GamePlayData(Turn Turn);

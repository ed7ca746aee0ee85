namespace Pivran.Game.CompareAndContrast;

/// <summary>Two things that are compared, and their features.</summary>
public sealed record Turn(List<Answer> ListAnswer)
{
    const int MostMiniTurns = 6;

    /// <summary>Six features are played, or all if there are fewer.</summary>
    public int MiniTurnCount => Math.Min(MostMiniTurns, ListAnswer.Sum(answer => answer.ListTag.Count));
}

/// <param name="ListTag">The features that describe it.</param>
public sealed record Answer(int IdAnswer, AudioClip? AudioAnswer, string TextAnswer, Sprite? SpriteAnswer, List<Tag> ListTag);

public sealed record Tag(AudioClip? AudioTag, string TextTag);

/// <summary>A feature word, with the id of the picture that it describes.</summary>
public sealed record ItemQuestion(int IdItem, AudioClip? AudioIteam, string TextItem);

/// <summary>The two pictures, and the features to play in their order.</summary>
public sealed record InitData(List<Answer> ListButtonAnswer, List<ItemQuestion> ListItemQuestion);

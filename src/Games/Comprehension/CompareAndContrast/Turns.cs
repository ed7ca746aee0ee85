namespace Pivran.Game.CompareAndContrast;

/// <summary>One of the two things that are compared.</summary>
public sealed record ButtonAnswer(int IdAnswer, AudioClip? AudioAnswer, string TextAnswer, Sprite? SpriteAnswer);

/// <summary>A feature word, with the id of the picture that it describes.</summary>
public sealed record ItemQuestion(int IdItem, AudioClip? AudioIteam, string TextItem);

public sealed record Turn(List<ButtonAnswer> ListAnswer, List<ItemQuestion> ListTag)
{
    /// <summary>Six features are played, or all if there are fewer.</summary>
    public int MiniTurnCount => Math.Min(6, ListTag.Count);
}

/// <summary>The two pictures, and the features to play in their order.</summary>
public sealed record InitData(List<ButtonAnswer> ListButtonAnswer, List<ItemQuestion> ListItemQuestion);

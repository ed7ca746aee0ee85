namespace Pivran.Course;

/// <summary>What a game sends when it has been played to its end.</summary>
public sealed class LessonEndGameData
{
    /// <summary>Asks for the common celebration; false when the game had an ending of its own.</summary>
    public bool ShowAnimationEndGame { get; set; }

    /// <summary>By word id, where the game measures any.</summary>
    public Dictionary<int, int>? WordScores { get; set; }
}

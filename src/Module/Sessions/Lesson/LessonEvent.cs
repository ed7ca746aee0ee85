using Newtonsoft.Json;
using Pivran.UI.Lesson;

namespace Pivran.Course;

/// <summary>Puts lessons and word scores into the form of the learning events.</summary>
public static class LessonEvent
{
    public sealed record WordScoreData(
        [property: JsonProperty("word_id")] int WordId, [property: JsonProperty("score")] int Score);

    public static ItemEventData GetLessonEventData(LessonItemData lesson) =>
        new(lesson.FreeOrPaid, $"{lesson.LevelID}", $"{lesson.CategoryID}", $"{lesson.ID}", $"{lesson.ID}");

    /// <summary>Null when no word was scored.</summary>
    public static WordScoreData[]? CaculatorSocre(Dictionary<int, int>? wordScores) =>
        wordScores is { Count: > 0 } ? [.. wordScores.Select(word => new WordScoreData(word.Key, word.Value))] : null;
}

/*
 * Holds what a child has finished of one story, with a score for each page. The position in the
 * score list is the page index, so entries must not be removed or reordered.
 */
using Newtonsoft.Json;

namespace Pivran.Game.Model.SyncData;

public sealed class StoryLessonProgress : ActivityItemProgress
{
    [JsonProperty("story_id")] public string? StoryId { get; set; }
    [JsonProperty("is_completed_practicing")] public bool IsCompletedPracticing { get; set; }
    [JsonProperty("is_completed_listening")] public bool IsCompletedListening { get; set; }
    [JsonProperty("is_completed_speaking")] public bool IsCompletedSpeaking { get; set; }
    [JsonProperty("is_favorite")] public bool IsFavorite { get; set; }
    [JsonProperty("score")] public List<ScoreEntry>? Score { get; set; } = [];

    /// <summary>
    /// Gives 0 for a page outside the list, and also when the list or the entry is null.
    /// </summary>
    public float GetScore(int pageIndex) => Score?.ElementAtOrDefault(pageIndex)?.ScoreValue ?? 0;

    /// <summary>Earlier pages without a score get 0.</summary>
    public void UpdateScore(int pageIndex, float score)
    {
        // With one entry and pageIndex 3, three are added, making four. A negative index adds none
        // and throws below.
        Score ??= [];
        while (Score.Count <= pageIndex) Score.Add(new());
        Score[pageIndex].ScoreValue = score;
        UpdatedAt = Clock.UnixSeconds;
    }
}

public sealed class ScoreEntry
{
    [JsonProperty("score")] public float ScoreValue { get; set; }

    public ScoreEntry() { }
    public ScoreEntry(float score) => ScoreValue = score;
}

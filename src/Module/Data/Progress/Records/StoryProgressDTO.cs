/*
 * Carries one child's progress on one story, for ordinary and reading challenge stories alike. The
 * scores and the completed activities are kept as JSON text, parsed at each read.
 */
namespace Pivran.Data.Models.DTO;

public class StoryProgressDTO : ActivityProgressDTO
{
    public int StoryId { get; set; }
    public bool IsPractice { get; set; }
    public bool IsListening { get; set; }
    public bool IsSpeaking { get; set; }
    public bool IsComplete { get; set; }
    public bool IsFavorite { get; set; }

    /// <summary>A JSON array of <see cref="ScoreEntry"/>.</summary>
    public string Scores { get; set; } = "[]";

    /// <summary>
    /// The list is a fresh copy, so changes to it are lost unless passed to SetScores.
    /// </summary>
    public List<ScoreEntry> GetScores() => ReadList<ScoreEntry>(Scores, "scores");

    public void SetScores(List<ScoreEntry>? scores) => Scores = WriteList(scores, "scores");

    /// <summary>
    /// Derived from the three modes; the stored IsComplete is not consulted and may differ.
    /// </summary>
    public bool IsFullyCompleted() => IsPractice && IsListening && IsSpeaking;

    /// <summary>
    /// Two modes done give 2 / 3f * 100, about 66.7.
    /// </summary>
    public float GetCompletionPercentage() => new[] { IsPractice, IsListening, IsSpeaking }.Count(done => done) / 3f * 100;

    public override string ToString() =>
        $"StoryProgress(StoryId: {StoryId}, ProfileId: {ProfileId}, Complete: {IsComplete}, Favorite: {IsFavorite})";
}

public sealed class ReadingChallengeStoryProgressDTO : StoryProgressDTO;

public sealed class ScoreEntry
{
    public int ActivityIndex { get; set; }
    public float Score { get; set; }
    public long Timestamp { get; set; } = Clock.UnixSeconds;
}

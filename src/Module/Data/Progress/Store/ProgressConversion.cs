/*
 * Translates progress between the database records, which have numeric ids and JSON text, and the
 * objects used by the rest of the program, which have text ids and lists. ProgressBook calls
 * ToProgress after a read and one of the other methods before a save. The new records do not have
 * their profile yet: ProgressBook.Save fills in ProfileId afterwards.
 */
using Pivran.Data.Models.DTO;
using Pivran.Game.Model.SyncData;
using PageScore = Pivran.Game.Model.SyncData.ScoreEntry;
using StoredScore = Pivran.Data.Models.DTO.ScoreEntry;

namespace Pivran.Game.SyncSystem.Core;

/// <summary>
/// Between the stored records and the form that the server and the recorders use. Versions are not carried over.
/// </summary>
static class ProgressConversion
{
    /// <summary>
    /// Serves both story tables, since the reading challenge record derives from StoryProgressDTO.
    /// A null entry in the stored scores becomes a score of 0 instead of being dropped, so the
    /// later scores keep their positions.
    /// </summary>
    public static StoryLessonProgress ToProgress(StoryProgressDTO record) => new()
    {
        Id = record.StoryId.ToString(),
        IsCompletedPracticing = record.IsPractice,
        IsCompletedListening = record.IsListening,
        IsCompletedSpeaking = record.IsSpeaking,
        IsCompleted = record.IsComplete,
        IsFavorite = record.IsFavorite,
        UpdatedAt = record.UpdatedAt,
        Score = record.GetScores().ConvertAll(entry => new PageScore(entry?.Score ?? 0)),
        Activity = record.GetActivitiesLearned(),
    };

    /// <summary>
    /// Activities that cannot be parsed come back as an empty list, while IsCompleted is
    /// unaffected.
    /// </summary>
    public static LessonDetailProgress ToProgress(LessonProgressDTO record) => new()
    {
        Id = record.LessonId.ToString(),
        IsCompleted = record.IsCompleted,
        Activity = record.GetActivitiesLearned(),
        UpdatedAt = record.UpdatedAt,
    };

    public static AudioBookLessonProgress ToProgress(AudioBookProgressDTO record) => new()
    {
        Id = record.AudioBookId.ToString(),
        IsCompleted = record.IsCompleted,
        IsFavorite = record.IsFavorite,
        UpdatedAt = record.UpdatedAt,
    };

    public static VideoLessonProgress ToProgress(VideoProgressDTO record) =>
        new() { Id = record.VideoId.ToString(), IsCompleted = record.IsCompleted, UpdatedAt = record.UpdatedAt };

    /// <summary>
    /// UpdatedAt is copied so that the progress keeps its own time; otherwise the record would
    /// start with the current one. Version stays at its initial 1.
    /// </summary>
    public static TRecord ConvertToStoryProgressDTO<TRecord>(int storyId, StoryLessonProgress progress)
        where TRecord : StoryProgressDTO, new()
    {
        var record = new TRecord
        {
            StoryId = storyId,
            IsPractice = progress.IsCompletedPracticing,
            IsListening = progress.IsCompletedListening,
            IsSpeaking = progress.IsCompletedSpeaking,
            IsComplete = progress.IsCompleted,
            IsFavorite = progress.IsFavorite,
            UpdatedAt = progress.UpdatedAt,
        };
        // A score's position becomes its ActivityIndex: the second score is stored with index 1.
        // Timestamp is not set here, so each entry gets the time of this conversion. Null scores
        // are stored as an empty array.
        record.SetScores(
            progress.Score?.Select((_, i) => new StoredScore { ActivityIndex = i, Score = progress.GetScore(i) }).ToList());
        record.SetActivitiesLearned(progress.Activity);
        return record;
    }

    public static LessonProgressDTO ToRecord(int lessonId, LessonDetailProgress progress)
    {
        var record =
            new LessonProgressDTO { LessonId = lessonId, IsCompleted = progress.IsCompleted, UpdatedAt = progress.UpdatedAt };
        record.SetActivitiesLearned(progress.Activity);
        return record;
    }

    /// <summary>
    /// Does not call SetFavorite or CompleteAudioBook, as these would overwrite UpdatedAt with the
    /// current time.
    /// </summary>
    public static AudioBookProgressDTO ToRecord(int audioBookId, AudioBookLessonProgress progress) => new()
    {
        AudioBookId = audioBookId,
        IsCompleted = progress.IsCompleted,
        IsFavorite = progress.IsFavorite,
        UpdatedAt = progress.UpdatedAt,
    };

    public static VideoProgressDTO ToRecord(int videoId, VideoLessonProgress progress) =>
        new() { VideoId = videoId, IsCompleted = progress.IsCompleted, UpdatedAt = progress.UpdatedAt };
}

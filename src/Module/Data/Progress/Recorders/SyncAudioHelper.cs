/*
 * Records and reads a child's progress on audio books, keyed by audio book id. Completion goes
 * through RecordCompletion and favourites through SaveAndTrigger, both inherited, while the
 * queries fetch from the audio book table by way of SyncProgressManager. An audio book has one
 * completion flag and no separate modes or activities.
 */
using Pivran.Game.Model.SyncData;
using Pivran.Game.SyncSystem.Core;

namespace Pivran.Game.SyncSystem.Helpers;

/// <summary>Takes a book's AudioBookId, not the id of its list item.</summary>
public sealed class SyncAudioHelper : ProgressRecorder<AudioBookLessonProgress>
{
    static SyncAudioHelper() => Runtime.OnReset(() => Instance = new());

    public static SyncAudioHelper Instance { get; private set; } = new();

    protected override FeatureType FeatureType => FeatureType.AudioBook;
    protected override IProgressBook<AudioBookLessonProgress> Book => SyncProgressManager.Instance.AudioBooks;
    protected override string ItemName => "audio book";

    public bool CompleteListening(string audioBookId) =>
        RecordCompletion(audioBookId, $"Failed to complete listening audio book {audioBookId}: ");

    /// <summary>
    /// Changes only the favourite flag and leaves completion as it was. The event carries the new
    /// value, so a listener need not read the record again.
    /// </summary>
    public bool SetFavorite(string audioBookId, bool isFavorite) =>
        SaveAndTrigger(audioBookId, $"Failed to set favorite for audio book {audioBookId}: ",
            book => book.IsFavorite = isFavorite,
            (profileId, _) => Events.TriggerLessonFavoriteChanged(profileId, FeatureType, audioBookId, isFavorite));

    public AudioBookLessonProgress? GetAudioBookProgress(string audioBookId) => FetchLessonProgress(audioBookId);

    /// <summary>
    /// False both for an unfinished book and for one without a record; GetAudioBookProgress returns
    /// null for the latter.
    /// </summary>
    public bool IsAudioBookFullyCompleted(string audioBookId) => FetchLessonProgress(audioBookId)?.IsCompleted ?? false;

    public List<AudioBookLessonProgress> GetAllAudioBookProgress() => FetchAllLessonProgress();

    public List<AudioBookLessonProgress> GetCompletedAudioBooks() => FetchAllLessonProgress().FindAll(book => book.IsCompleted);

    public int GetCurrentLevel() => ReadLevel(SyncPrefsKeys.GetAudioBookCurrentLevelKey, 1);
}

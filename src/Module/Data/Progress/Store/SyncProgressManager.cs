/*
 * Gives access to the progress tables by text ids and in the form the recorders use. Each kind of
 * item has a ProgressBook that parses the ids, converts with ProgressConversion and calls the
 * matching table of SyncDataManager. The public methods are thin calls to these books, which the
 * recorders also use directly. After a successful save the book calls Announce, which raises
 * OnProgressUpdated once the database has committed.
 */
using Pivran.Data.Models.DTO;
using Pivran.Game.Model.SyncData;
using Pivran.Service.Helper;
using static Pivran.Game.SyncSystem.Core.ProgressConversion;

namespace Pivran.Game.SyncSystem.Core;

/// <summary>The way into and out of the progress tables for the recorders and the pull, with ids written as text.</summary>
public sealed class SyncProgressManager
{
    bool _isInitialized;

    /// <summary>
    /// Subscribers of OnProgressUpdated belong to the old object and are not carried over to the
    /// new one.
    /// </summary>
    static SyncProgressManager() => Runtime.OnReset(() => Instance = new());

    SyncProgressManager()
    {
        // The table is passed as a function, so the book asks for SyncDataManager.Instance at each
        // call and does not hold on to a table of a replaced manager. The record type picks the
        // right overload of ToProgress.
        Stories = new ProgressBook<StoryLessonProgress, StoryProgressDTO>(
            () => Store.Stories, ToProgress, ConvertToStoryProgressDTO<StoryProgressDTO>, Announce);
        // Uses the same conversions as Stories; only the record type differs, and with it the
        // table.
        ReadingChallenge = new ProgressBook<StoryLessonProgress, ReadingChallengeStoryProgressDTO>(
            () => Store.ReadingChallenge, ToProgress, ConvertToStoryProgressDTO<ReadingChallengeStoryProgressDTO>, Announce);
        Lessons = new ProgressBook<LessonDetailProgress, LessonProgressDTO>(() => Store.Lessons, ToProgress, ToRecord, Announce);
        AudioBooks = new ProgressBook<AudioBookLessonProgress, AudioBookProgressDTO>(
            () => Store.AudioBooks, ToProgress, ToRecord, Announce);
        Videos = new ProgressBook<VideoLessonProgress, VideoProgressDTO>(() => Store.Videos, ToProgress, ToRecord, Announce);
    }

    /// <summary>Raised with the profile id after every save.</summary>
    public event Action<int>? OnProgressUpdated;

    public static SyncProgressManager Instance { get; private set; } = new();

    internal IProgressBook<StoryLessonProgress> Stories { get; }
    internal IProgressBook<StoryLessonProgress> ReadingChallenge { get; }
    internal IProgressBook<LessonDetailProgress> Lessons { get; }
    internal IProgressBook<AudioBookLessonProgress> AudioBooks { get; }
    internal IProgressBook<VideoLessonProgress> Videos { get; }

    static SyncDataManager Store => SyncDataManager.Instance;

    public void Initialize()
    {
        if (_isInitialized) return;

        // The books have no setup of their own; creating the tables is left to the store.
        Store.Initialize();
        _isInitialized = true;
        DebugPivran.Log(() => "SyncProgressManager initialized successfully");
    }

    /// <summary>
    /// Null for an unknown story, an id that is no number or a failed read; TryGet on the book
    /// separates the first case from the others.
    /// </summary>
    public StoryLessonProgress? GetStoryProgress(string storyId, string profileId) => Stories.Get(storyId, profileId);

    /// <summary>
    /// Empty when the profile id is no number or the read fails.
    /// </summary>
    public List<StoryLessonProgress> GetAllStoryProgress(string profileId) => Stories.GetAll(profileId);

    /// <summary>
    /// Ids "12" and "3" store story 12 for profile 3. The profile comes from the argument, as the
    /// progress object is not asked for one. False means that nothing was announced here.
    /// </summary>
    public bool SaveStoryProgress(string storyId, string profileId, StoryLessonProgress progress) =>
        Stories.Save(storyId, profileId, progress);

    public StoryLessonProgress? GetReadingChallengeStoryProgress(string storyId, string profileId) =>
        ReadingChallenge.Get(storyId, profileId);

    public List<StoryLessonProgress> GetAllReadingChallengeStoryProgress(string profileId) => ReadingChallenge.GetAll(profileId);

    public bool SaveReadingChallengeStoryProgress(string storyId, string profileId, StoryLessonProgress progress) =>
        ReadingChallenge.Save(storyId, profileId, progress);

    public LessonDetailProgress? GetLessonProgress(string lessonId, string profileId) => Lessons.Get(lessonId, profileId);

    public List<LessonDetailProgress> GetAllLessonProgress(string profileId) => Lessons.GetAll(profileId);

    public bool SaveLessonProgress(string lessonId, string profileId, LessonDetailProgress progress) =>
        Lessons.Save(lessonId, profileId, progress);

    public AudioBookLessonProgress? GetAudioBookProgress(string audioBookId, string profileId) =>
        AudioBooks.Get(audioBookId, profileId);

    public List<AudioBookLessonProgress> GetAllAudioBookProgress(string profileId) => AudioBooks.GetAll(profileId);

    public bool SaveAudioBookProgress(string audioBookId, string profileId, AudioBookLessonProgress progress) =>
        AudioBooks.Save(audioBookId, profileId, progress);

    public VideoLessonProgress? GetVideoProgress(string videoId, string profileId) => Videos.Get(videoId, profileId);

    public List<VideoLessonProgress> GetAllVideoProgress(string profileId) => Videos.GetAll(profileId);

    public bool SaveVideoProgress(string videoId, string profileId, VideoLessonProgress progress) =>
        Videos.Save(videoId, profileId, progress);

    /// <summary>
    /// Called by the books only, so a row saved or deleted directly through SyncDataManager raises
    /// that class's events but not OnProgressUpdated. In a save through a book, the store queues
    /// its own events before this one.
    /// </summary>
    void Announce(int profileId) =>
        DatabaseHelper.Instance.SQLManager.AfterCommit(() => OnProgressUpdated?.Invoke(profileId));
}

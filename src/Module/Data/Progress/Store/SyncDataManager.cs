/*
 * Owns the five SQLite tables that hold progress and tells listeners when a row changes.
 * Initialize creates the tables and their unique indexes once the database service is up, and has
 * to come before reads and saves on a new database. Each kind of item has a ProgressTable, built
 * in the constructor from a reading function, a storing statement and Announce; the public methods
 * pass through to these. Every write ends in Announce, which raises both events after the commit.
 */
using Pivran.Data;
using Pivran.Data.Models.DTO;
using Pivran.Data.Models.ORM;
using Pivran.Service.Helper;
using Pivran.Support;

namespace Pivran.Game.SyncSystem.Core;

/// <summary>Makes the progress tables and is their only writer. It stores times and versions as the records carry them.</summary>
public sealed class SyncDataManager
{
    /// <summary>
    /// Becomes true only when the transaction in Initialize has succeeded.
    /// </summary>
    bool _isInitialized;

    /// <summary>
    /// The new object starts with no event subscribers and not initialized, so after a reset
    /// listeners must subscribe and Initialize must run again.
    /// </summary>
    static SyncDataManager() => Runtime.OnReset(() => Instance = new());

    /// <summary>
    /// Touches no database: the functions passed here reach it only when a table is read or
    /// written, so Instance can exist before Initialize has run.
    /// </summary>
    SyncDataManager()
    {
        Stories = new("story", $"storyId",
            where => Rows<StoryProgress>(where).ConvertAll(row => row.ToDTO()),
            story => StoreStory($"StoryProgress", story), Announce);
        ReadingChallenge = new("Reading Challenge story", $"storyId",
            where => Rows<ReadingChallengeStoryProgress>(where).ConvertAll(row => row.ToDTO()),
            story => StoreStory($"ReadingChallengeStoryProgress", story), Announce);
        Lessons = new("lesson", $"lessonId",
            where => Rows<LessonProgress>(where).ConvertAll(row => row.ToDTO()), StoreLesson, Announce);
        AudioBooks = new("audiobook", $"audioBookId",
            where => Rows<AudioBookProgress>(where).ConvertAll(row => row.ToDTO()), StoreAudioBook, Announce);
        Videos = new("video", $"videoId",
            where => Rows<VideoProgress>(where).ConvertAll(row => row.ToDTO()), StoreVideo, Announce);
    }

    /// <summary>A row of this profile was written or deleted.</summary>
    public event Action<int>? OnDataUpdated;
    /// <summary>
    /// Raised for the same changes as OnDataUpdated, and right after it.
    /// </summary>
    public event Action<int>? OnDataSyncRequired;

    public static SyncDataManager Instance { get; private set; } = new();

    internal ProgressTable<StoryProgressDTO> Stories { get; }
    internal ProgressTable<ReadingChallengeStoryProgressDTO> ReadingChallenge { get; }
    internal ProgressTable<LessonProgressDTO> Lessons { get; }
    internal ProgressTable<AudioBookProgressDTO> AudioBooks { get; }
    internal ProgressTable<VideoProgressDTO> Videos { get; }

    static SqlManager Database => DatabaseHelper.Instance.SQLManager;

    /// <summary>After a failure, which is logged, the next call tries again.</summary>
    public void Initialize()
    {
        if (_isInitialized) return;

        // Asked before Instance is used below, so a missing SupportSystem ends in a logged message
        // and a later retry.
        if (!SupportSystem.HasInstance)
        {
            DebugPivran.LogError(() =>
                "SupportSystem not initialized. Please ensure SupportSystem is initialized before using SyncDataManager.");
            return;
        }

        if (SupportSystem.Instance[SupportSystem.ServiceIDs.Database] == null)
        {
            DebugPivran.LogError(() =>
                "Database service not available. Please ensure Database service is enabled in SupportSystem.");
            return;
        }

        // An exception while creating a table makes this false. A failed index does not, because
        // CreateTable catches it itself.
        _isInitialized = Attempt.To("Failed to initialize SyncDataManager: ", () => Database.RunInTransaction(CreateTables));
        if (_isInitialized) DebugPivran.Log(() => "SyncDataManager initialized with SQLite backend");
    }

    /// <summary>The device cannot tell whether the server has news, so it always asks.</summary>
    public bool IsSyncRequired(int profileId) => true;

    /// <summary>
    /// Null means either that there is no row or that the read failed. Code that must tell these
    /// apart, for example before it overwrites a record, needs TryGet on the table.
    /// </summary>
    public StoryProgressDTO? GetStoryProgress(int storyId, int profileId) => Stories.Get(storyId, profileId);
    /// <summary>
    /// An empty list can likewise mean a failed read.
    /// </summary>
    public List<StoryProgressDTO> GetAllStoryProgress(int profileId) => Stories.GetAll(profileId);
    /// <summary>
    /// Null is refused with false. The record is written as it is, so a caller that changed it has
    /// to call Touch first if time and version are to move.
    /// </summary>
    public bool SaveStoryProgress(StoryProgressDTO? progress) => Stories.Save(progress);

    public LessonProgressDTO? GetLessonProgress(int lessonId, int profileId) => Lessons.Get(lessonId, profileId);
    public List<LessonProgressDTO> GetAllLessonProgress(int profileId) => Lessons.GetAll(profileId);
    public bool SaveLessonProgress(LessonProgressDTO? progress) => Lessons.Save(progress);

    public AudioBookProgressDTO? GetAudioBookProgress(int audioBookId, int profileId) => AudioBooks.Get(audioBookId, profileId);
    public List<AudioBookProgressDTO> GetAllAudioBookProgress(int profileId) => AudioBooks.GetAll(profileId);
    public bool SaveAudioBookProgress(AudioBookProgressDTO? progress) => AudioBooks.Save(progress);

    public VideoProgressDTO? GetVideoProgress(int videoId, int profileId) => Videos.Get(videoId, profileId);
    public List<VideoProgressDTO> GetAllVideoProgress(int profileId) => Videos.GetAll(profileId);
    public bool SaveVideoProgress(VideoProgressDTO? progress) => Videos.Save(progress);

    public ReadingChallengeStoryProgressDTO? GetReadingChallengeStoryProgress(int storyId, int profileId) =>
        ReadingChallenge.Get(storyId, profileId);

    public List<ReadingChallengeStoryProgressDTO> GetAllReadingChallengeStoryProgress(int profileId) =>
        ReadingChallenge.GetAll(profileId);

    public bool SaveReadingChallengeStoryProgress(ReadingChallengeStoryProgressDTO? progress) => ReadingChallenge.Save(progress);

    /// <summary>True only when there was a row to delete.</summary>
    public bool DeleteReadingChallengeStoryProgress(int storyId, int profileId) =>
        Attempt.Or(false, "Failed to delete Reading Challenge story progress: ", () =>
        {
            // Execute gives the number of rows affected; 0 means there was nothing to delete, and
            // then no event is raised.
            var deleted = Database.Execute(
                "DELETE FROM ReadingChallengeStoryProgress WHERE storyId = ? AND profileId = ?", storyId, profileId) > 0;
            if (deleted) Announce(profileId);
            return deleted;
        });

    static void CreateTables()
    {
        // The unique index is what makes a save replace the earlier row; one that fails must not cost the others theirs.
        bool[] indexed =
        [
            CreateTable<StoryProgress>("idx_story_progress_unique", "storyId"),
            CreateTable<ReadingChallengeStoryProgress>("idx_reading_challenge_story_progress_unique", "storyId"),
            CreateTable<LessonProgress>("idx_lesson_progress_unique", "lessonId"),
            CreateTable<AudioBookProgress>("idx_audiobook_progress_unique", "audioBookId"),
            CreateTable<VideoProgress>("idx_video_progress_unique", "videoId"),
        ];
        // Shown only if all five indexes were made; each failure has already been logged by
        // CreateTable.
        if (!indexed.Contains(false)) DebugPivran.Log(() => "Unique indexes created successfully");
        DebugPivran.Log(() => "Progress tables created successfully");
    }

    static bool CreateTable<TRow>(string index, string itemColumn)
    {
        // Must come before CreateTable, after which the table exists in any case. On a new
        // database this runs once for each of the five tables.
        if (!Database.TableExists(typeof(TRow).Name)) SyncPrefsKeys.ForgetSyncVersions();

        Database.CreateTable<TRow>();
        // The index covers item and profile together, such as storyId and profileId, so two
        // children can each have a row for the same story. The result goes back to CreateTables
        // instead of an exception, which would abort the transaction.
        return Attempt.To("Failed to create unique indexes: ", () =>
            Database.CreateUniqueIndex<TRow>(index, itemColumn + ", profileId"));
    }

    /// <summary>
    /// The row class name is used as the table name, while the storing statements and the delete
    /// spell the name out, so renaming a row class means changing those too. The values of the
    /// condition travel apart from its text.
    /// </summary>
    static List<TRow> Rows<TRow>(Sql where) where TRow : new() =>
        Database.Query<TRow>("SELECT * FROM " + typeof(TRow).Name + " WHERE " + where.Text, where.Values);

    /// <summary>
    /// Shared by both story tables. The table name comes as Sql, not as a string, because SQLite
    /// cannot bind a table name as a parameter. REPLACE removes the old row and inserts a new one,
    /// so a column missing from this list would fall back to its default at each save; a new column
    /// has to be added here as well.
    /// </summary>
    static Sql StoreStory(Sql table, StoryProgressDTO story) => $"""
        INSERT OR REPLACE INTO {table} (storyId, profileId, isPractice, isListening, isSpeaking,
            isComplete, isFavorite, scores, actsLearned, updatedAt, version)
        VALUES ({story.StoryId}, {story.ProfileId}, {story.IsPractice}, {story.IsListening}, {story.IsSpeaking},
            {story.IsComplete}, {story.IsFavorite}, {story.Scores}, {story.ActsLearned}, {story.UpdatedAt}, {story.Version})
        """;

    /// <summary>
    /// Replaces the row with the same lessonId and profileId. ActsLearned goes in as the JSON text
    /// it already is.
    /// </summary>
    static Sql StoreLesson(LessonProgressDTO lesson) => $"""
        INSERT OR REPLACE INTO LessonProgress (lessonId, profileId, isCompleted, actsLearned, updatedAt, version)
        VALUES ({lesson.LessonId}, {lesson.ProfileId}, {lesson.IsCompleted}, {lesson.ActsLearned}, {lesson.UpdatedAt},
            {lesson.Version})
        """;

    static Sql StoreAudioBook(AudioBookProgressDTO book) => $"""
        INSERT OR REPLACE INTO AudioBookProgress (audioBookId, profileId, isCompleted, isFavorite, updatedAt, version)
        VALUES ({book.AudioBookId}, {book.ProfileId}, {book.IsCompleted}, {book.IsFavorite}, {book.UpdatedAt}, {book.Version})
        """;

    /// <summary>
    /// As in the other statements, columns and values are matched by position, so both lists must
    /// keep the same order.
    /// </summary>
    static Sql StoreVideo(VideoProgressDTO video) => $"""
        INSERT OR REPLACE INTO VideoProgress (videoId, profileId, isCompleted, updatedAt, version)
        VALUES ({video.VideoId}, {video.ProfileId}, {video.IsCompleted}, {video.UpdatedAt}, {video.Version})
        """;

    /// <summary>
    /// Waiting for the commit keeps listeners from hearing of a row that a rollback could still
    /// take away.
    /// </summary>
    void Announce(int profileId) => Database.AfterCommit(() =>
    {
        // The order matters if a handler throws: an exception here keeps OnDataSyncRequired from
        // being raised.
        OnDataUpdated?.Invoke(profileId);
        OnDataSyncRequired?.Invoke(profileId);
    });
}

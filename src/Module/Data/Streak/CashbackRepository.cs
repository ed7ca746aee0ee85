using Pivran.Data.Models;
using Pivran.Game.Helper;
using Pivran.Service.Helper;
using Row = Pivran.Data.Models.ORM.CashbackDailyProgress;

namespace Pivran.Data.CashbackData;

/// <summary>The day records of the reading streak, and the rule by which a story counts. Failures are only logged.</summary>
public sealed class CashbackRepository
{
    const string Tag = "[CashbackRepository]";
    const string CreatedKey = "create_database_cashback";

    static readonly TaggedLog log = new(Tag);

    static CashbackRepository? instance;

    static CashbackRepository() => Runtime.OnReset(() => instance = null);

    bool hasTable;

    CashbackRepository() { }

    /// <summary>If its table could not be made, as on a full disk, the next use tries again.</summary>
    public static CashbackRepository Instance
    {
        get
        {
            instance ??= new();
            if (!instance.hasTable) instance.InitializeDatabaseTables();
            return instance;
        }
    }

    static SqlManager Database => DatabaseHelper.Instance.SQLManager;

    static StoryCompletion? Thresholds => Config.CashbackData.Rules?.StoryCompletion;

    public void InitializeDatabaseTables() => Attempt.To($"{Tag} Error creating tables: ", () =>
    {
        Database.RunInTransaction(() =>
        {
            Database.CreateTable<Row>();
            Database.CreateUniqueIndex<Row>("idx_cashback_daily_progress_unique", "storyId, profileId, progressDate");
            Database.Execute("CREATE INDEX IF NOT EXISTS idx_cashback_daily_progress_lookup "
                + "ON CashbackDailyProgress (profileId, progressDate)");
        });
        Database.AfterCommit(() =>
        {
            hasTable = true;
            SimpleStorageHelper.SetBoolForKey(CreatedKey, true);
            log.Info("Cashback tables created successfully");
        });
    });

    public CashbackDailyProgress? GetDailyProgress(int storyId, int profileId, string date) =>
        Attempt.Or(null, $"{Tag} Error getting daily progress: ", () => Find(storyId, profileId, date));

    /// <summary>
    /// The stored record, or a new one that is not stored yet. Null when the table cannot be read: a new record, once saved,
    /// would wipe out what the child has done today.
    /// </summary>
    public CashbackDailyProgress? GetOrCreateDailyProgress(int storyId, int profileId, string date) =>
        Attempt.Or<CashbackDailyProgress?>(null, $"{Tag} Error getting daily progress: ", () =>
            Find(storyId, profileId, date) ?? new() { StoryId = storyId, ProfileId = profileId, ProgressDate = date });

    public bool SaveDailyProgress(CashbackDailyProgress? progress) =>
        progress != null && Attempt.To($"{Tag} Error saving daily progress: ", () =>
        {
            Store(progress);
            log.Info($"Saved daily progress for story {progress.StoryId} on {progress.ProgressDate}");
        });

    /// <summary>How many were stored; the first failure ends the batch.</summary>
    public int SaveBatchDailyProgress(IReadOnlyList<CashbackDailyProgress?>? batch)
    {
        if (batch is not { Count: > 0 }) return 0;

        var stored = 0;
        Attempt.To($"{Tag} Error saving batch daily progress: ", () =>
        {
            foreach (var progress in batch.OfType<CashbackDailyProgress>())
            {
                Store(progress);
                stored++;
            }

            log.Info($"Saved {stored} daily progress records in batch");
        });
        return stored;
    }

    public int DeleteAllDailyProgressForProfile(int profileId) =>
        Attempt.Or(0, $"{Tag} Error deleting all daily progress for profile {profileId}: ", () =>
        {
            var deleted = Database.Execute("DELETE FROM CashbackDailyProgress WHERE profileId = ?", profileId);
            log.Info($"Deleted {deleted} daily progress records for profile {profileId}");
            return deleted;
        });

    public bool StoryHasActivities(int storyId) => Attempt.Or(false, $"{Tag} Error checking story activities: ", () =>
        DataRepositoryHelper.Instance.GetActivitiesByStoryId(storyId) is { activities.Count: > 0 });

    /// <summary>0, 50 or 100: reading and playing are a half each, and reading is all of a story without games.</summary>
    public int CalculateCompletionFromProgress(int storyId, CashbackDailyProgress? progress, StoryCompletion? thresholds)
    {
        if (progress == null || thresholds == null) return 0;

        progress.CalculateDonePercentages();
        var reading = progress.ReadingDonePercentage >= thresholds.ReadTaskPercent ? 100 : 0;
        var playing = progress.ActivityDonePercentage >= thresholds.ActivityTaskPercent ? 100 : 0;
        return StoryHasActivities(storyId) ? (reading + playing) / 2 : reading;
    }

    public bool IsStoryCompletedToday(int storyId, int profileId, string date) =>
        Attempt.Or(false, $"{Tag} Error checking story completion: ", () =>
            GetDailyProgress(storyId, profileId, date) is { } progress && Counts(progress));

    /// <summary>The days, counted as <see cref="StreakDay"/> does, on which enough stories counted.</summary>
    internal List<long> GetCompletedDays(int profileId, int storiesRequired) =>
        Attempt.Or([], $"{Tag} Error getting completed days: ", () => Database
            .Query<Row>("SELECT * FROM CashbackDailyProgress WHERE profileId = ?", profileId)
            .Select(row => row.ToDomain())
            .GroupBy(story => story.ProgressDate)
            .Where(day => day.Count(Counts) >= storiesRequired)
            .Select(day => StreakDay.Of(CashbackDailyProgress.TimestampOf(day.Key)))
            .ToList());

    /// <summary>The story that was changed longest ago comes first.</summary>
    public List<int> GetCompletedStoryIdsToday(int profileId, string date) =>
        Attempt.Or([], $"{Tag} Error getting completed story IDs: ", () => Database
            .Query<Row>(
                "SELECT * FROM CashbackDailyProgress WHERE profileId = ? AND progressDate = ? ORDER BY lastUpdatedTimestamp ASC",
                profileId, date)
            .Where(row => Counts(row.ToDomain()))
            .Select(row => row.storyId)
            .ToList());

    bool Counts(CashbackDailyProgress progress) => CalculateCompletionFromProgress(progress.StoryId, progress, Thresholds) >= 100;

    static CashbackDailyProgress? Find(int storyId, int profileId, string date) => Database
        .Query<Row>("SELECT * FROM CashbackDailyProgress WHERE storyId = ? AND profileId = ? AND progressDate = ? LIMIT 1",
            storyId, profileId, date)
        .FirstOrDefault()?.ToDomain();

    static void Store(CashbackDailyProgress progress)
    {
        progress.LastUpdatedTimestamp = Clock.UnixSeconds;
        var row = Row.FromDomain(progress);
        Database.Execute(Sql.Of($"""
            INSERT OR REPLACE INTO CashbackDailyProgress (storyId, profileId, progressDate, isReadingTaskCompleted,
                activitiesCompleted, totalActivities, activitiesList, lastUpdatedTimestamp)
            VALUES ({row.storyId}, {row.profileId}, {row.progressDate}, {row.isReadingTaskCompleted},
                {row.activitiesCompleted}, {row.totalActivities}, {row.activitiesList}, {row.lastUpdatedTimestamp})
            """));
    }
}

/*
 * Changes tables that already exist on the device, in two halves around the course update: columns
 * are added before it, and stray activities are deleted after it. What has been done is kept in
 * the preferences, as one flag for each migration and one version number that stands for all of
 * them up to it. Both halves pass through the same wrappers, which run the transaction, set the
 * flag, and log and rethrow errors. The migrations look at the tables before they change them, so
 * they can be repeated.
 */
using Pivran.Game.Helper;
using Pivran.Service.Helper;
using static Pivran.Config.StaticStorage.CourseInstall;

namespace Pivran.Data.CourseInstall;

/// <summary>
/// Brings the database of an earlier release up to date, once. Each migration is one transaction and is marked only after it,
/// so one that fails, and throws, or is cut short runs again at the next start.
/// </summary>
public static class DataMigration
{
    const string VersionKey = "DataMigration_Version";
    /// <summary>
    /// The numbers serve both as part of the flag's key and for comparison with the stored version,
    /// so they must rise without being reused. Latest has to equal the highest of them.
    /// </summary>
    const int CleanActivities = 1, AddCategories = 2, AddSubtitles = 3, Latest = 3;

    static readonly TaggedLog log = new("[DataMigration]");

    /// <summary>Adds the columns that the update is about to fill.</summary>
    public static void RunMigrationsBeforeUpdate() => Reporting(nameof(RunMigrationsBeforeUpdate), () =>
    {
        if (IsMigration002Applied() && IsMigration003Applied())
        {
            log.Info("Migration 002 + 003 đã áp dụng, bỏ qua.");
            return;
        }

        // Each is tested by itself, as an earlier run may have finished 002 and failed in 003. In
        // that case only 003 runs now.
        if (!IsMigration002Applied()) Run(Migration_002_AddCategoryIdToVideoAndStory, MarkMigration002Applied);
        if (!IsMigration003Applied()) Run(Migration_003_AddSubtitlesToVideo, MarkMigration003Applied);
        log.Info("RunMigrationsBeforeUpdate (002/003) hoàn tất.");
    });

    /// <summary>Removes the activities that earlier updates left behind.</summary>
    public static void RunMigrationsAfterUpdate() => Reporting(nameof(RunMigrationsAfterUpdate), () =>
    {
        if (IsMigration001Applied())
        {
            log.Info("Migration 001 đã áp dụng, bỏ qua.");
            // Migration 001 may count as applied through the version number alone; this writes its
            // own flag as well.
            MarkMigration001Applied();
        }
        else
        {
            Run(Migration_001_CleanupDuplicateActivities, MarkMigration001Applied);
            log.Info("RunMigrationsAfterUpdate (001) hoàn tất.");
        }

        // Storing 3 vouches for 001, 002 and 003 together. 001 is certain at this point, because a
        // failure would have thrown, but the other two belong to the earlier call and must be
        // asked for.
        if (IsMigration002Applied() && IsMigration003Applied()) SimpleStorageHelper.SetIntegerForKey(VersionKey, Latest);
    });

    public static bool TableExists(SqlManager database, string table) => database.TableExists(table);

    public static bool HasColumn(SqlManager database, string table, string column) =>
        database.QueryGeneric("SELECT name FROM pragma_table_info(?)", table)
            .Exists(row => column.Equals(row.Text("name"), StringComparison.OrdinalIgnoreCase));

    public static bool IsMigration001Applied() => IsApplied(CleanActivities);
    public static bool IsMigration002Applied() => IsApplied(AddCategories);
    public static bool IsMigration003Applied() => IsApplied(AddSubtitles);
    public static void MarkMigration001Applied() => SimpleStorageHelper.SetBoolForKey(FlagKey(CleanActivities), true);
    public static void MarkMigration002Applied() => SimpleStorageHelper.SetBoolForKey(FlagKey(AddCategories), true);
    public static void MarkMigration003Applied() => SimpleStorageHelper.SetBoolForKey(FlagKey(AddSubtitles), true);

    static void Migration_001_CleanupDuplicateActivities(SqlManager database)
    {
        log.Info("Migration 001: Đang xóa duplicate activities...");
        DeleteDuplicates(database, "StoryActivity");
        DeleteDuplicates(database, "LessonActivity");

        log.Info("Đang xóa orphan activities...");
        // A story activity may belong to either kind of story. Without the second owner, the
        // activities of the reading challenge would be deleted as orphans.
        var ofStories = DeleteOrphans(database, "StoryActivity", "Story", "ReadingChallengeStory");
        var ofLessons = DeleteOrphans(database, "LessonActivity", "Lesson");
        log.Info($"Đã xóa {ofStories} orphan StoryActivity và {ofLessons} orphan LessonActivity.");
        log.Info("Migration 001: Hoàn tất!");
    }

    static void Migration_002_AddCategoryIdToVideoAndStory(SqlManager database)
    {
        var (videos, stories) = (AddCategoryId(database, "Video"), AddCategoryId(database, "Story"));
        // Runs inside the transaction, so the versions are taken back before the deletion is
        // committed. If the commit then fails, files are merely written again; the other order
        // could leave empty tables that count as current. The condition matters too: even with an
        // empty list, Invalidate would reset every course's version.
        if (videos || stories) InvalidateVersionKeysForVideoAndStorySoUpdateFlowRefetches(videos, stories);
        log.Info("Migration 002: Hoàn tất!");
    }

    /// <summary>
    /// The rows stay and hold NULL in the new column until they are written again. No version is
    /// taken back here.
    /// </summary>
    static void Migration_003_AddSubtitlesToVideo(SqlManager database)
    {
        if (Lacks(database, "Video", "subtitlesJson"))
        {
            database.Execute("ALTER TABLE Video ADD COLUMN subtitlesJson TEXT");
            log.Info("Migration 003: Đã thêm cột subtitlesJson vào bảng Video (giữ nguyên dữ liệu).");
        }

        log.Info("Migration 003: Hoàn tất!");
    }

    static void InvalidateVersionKeysForVideoAndStorySoUpdateFlowRefetches(bool videos, bool stories)
    {
        List<TYPE_DATA> emptied = [];
        if (videos) emptied.Add(TYPE_DATA.VIDEO);
        if (stories) emptied.Add(TYPE_DATA.STORY);
        CourseUpdatePlanner.Invalidate(emptied);
        log.Info("Invalidated Video/Story and course version keys so update flow will re-download and insert fresh data.");
    }

    /// <summary>
    /// True only if the table was emptied. A missing table, or one that has the column already, is
    /// left alone, so a repeated run does not delete rows that were filled in since.
    /// </summary>
    static bool AddCategoryId(SqlManager database, string table)
    {
        if (!Lacks(database, table, "categoryId")) return false;

        Execute(database, $"ALTER TABLE {table} ADD COLUMN categoryId INTEGER DEFAULT 0");
        Execute(database, $"DELETE FROM {table}");
        log.Info($"Migration 002: Added categoryId to {table} table, cleared data. Will re-insert from bundle.");
        return true;
    }

    // This and the orphans' clean-up also run after an update that failed before it had made any table.
    static void DeleteDuplicates(SqlManager database, string table)
    {
        if (!TableExists(database, table)) return;

        log.Info($"Đang xóa duplicate {table}...");
        // Keeps the highest version of each pair of activityId and lessonId. Versions 3, 5 and 4
        // of one pair get places 3, 1 and 2, so only 5 remains. ROWID tells rows apart even when
        // all their columns agree.
        var count = Execute(database, $"""
            DELETE FROM {table} WHERE ROWID IN (
                SELECT row FROM (
                    SELECT ROWID AS row, ROW_NUMBER() OVER (PARTITION BY activityId, lessonId ORDER BY version DESC) AS place
                    FROM {table})
                WHERE place > 1)
            """);
        log.Info($"Đã xóa {count} {table} duplicate.");
    }

    static int DeleteOrphans(SqlManager database, string table, params string[] owners)
    {
        // Owner tables that do not exist are left out, since naming one would fail the statement.
        // If none exists nothing is deleted. With ids 1 and 2 in one owner and 7 in the other, an
        // activity whose lessonId is 7 stays and one with 9 goes.
        var ownerIds = owners.Where(owner => TableExists(database, owner)).Select(owner => $"SELECT id FROM {owner}").ToList();
        return ownerIds.Count > 0 && TableExists(database, table)
            ? Execute(database, $"DELETE FROM {table} WHERE lessonId NOT IN ({string.Join(" UNION ALL ", ownerIds)})")
            : 0;
    }

    /// <summary>For statements whose holes are the names of tables, which cannot be parameters.</summary>
    static int Execute(SqlManager database, string statement) => database.Execute(statement);

    static bool Lacks(SqlManager database, string table, string column) =>
        TableExists(database, table) && !HasColumn(database, table, column);

    /// <summary>
    /// Number 2 gives DataMigration_002_Applied. These keys are stored on devices, so another
    /// format would hide the flags already set.
    /// </summary>
    static string FlagKey(int number) => $"DataMigration_{number:000}_Applied";

    static bool IsApplied(int number) =>
        SimpleStorageHelper.GetBoolForKey(FlagKey(number)) || SimpleStorageHelper.GetIntegerForKey(VersionKey) >= number;

    /// <summary>
    /// An exception in the transaction skips the mark. A stop between commit and mark makes the
    /// migration run once more, so a new one must also bear repetition.
    /// </summary>
    static void Run(Action<SqlManager> migration, Action mark)
    {
        var database = DatabaseHelper.Instance.SQLManager;
        database.RunInTransaction(() => migration(database));
        mark();
    }

    static void Reporting(string name, Action work)
    {
        try
        {
            work();
        }
        catch (Exception error)
        {
            log.Error($"{name} thất bại: {error.Message}\n{error.StackTrace}");
            throw;
        }
    }
}

using Pivran.Data.Models.ORM;
using Pivran.Game.Helper;
using Pivran.Service.Helper;
using static Pivran.Config.StaticStorage.CourseInstall;

namespace Pivran.Data.CourseInstall;

/// <summary>Makes the content tables and writes a course's new files into them.</summary>
public sealed partial class CourseRepository
{
    readonly SqlManager database = DatabaseHelper.Instance.SQLManager;

    /// <summary>Seeded for each plan: the stories are shuffled on a worker, where the engine's chance is out of reach.</summary>
    Random shuffler;

    public CourseRepository() => InitializeDatabaseTables();

    /// <summary>
    /// One transaction for each file, on a worker so that the loading screen keeps moving. The versions come last:
    /// after a failure, or a kill, the next run plans every file again.
    /// </summary>
    public async Task<bool> ApplyUpdatePlanAsync(DatabaseUpdatePlan? plan)
    {
        if (plan is not { IsEmpty: false }) return true;

        shuffler = new(Chance.Range(0, int.MaxValue));
        try
        {
            foreach (var file in plan.ItemsToUpsert.Values)
                await Worker.Run(() => ExecuteInTransaction(() => ProcessDataType(file, plan.CourseId)));

            foreach (var (key, version) in plan.NewVersions) SimpleStorageHelper.SetIntegerForKey(key, version);
            DebugPivran.Log(() => "Áp dụng kế hoạch cập nhật vào database thành công!");
            return true;
        }
        catch (Exception error)
        {
            DebugPivran.LogError(() => $"Lỗi khi áp dụng kế hoạch cập nhật: {error.Message}");
            return false;
        }
    }

    static bool IsReadingChallengeCourse(int courseId) => courseId == ReadingChallengeCourseId;

    void ExecuteInTransaction(Action work) => database.RunInTransaction(work);

    void InitializeDatabaseTables()
    {
        EnsurePrimaryCourseTables();
        EnsureReadingChallengeTables();
        EnsureInteractiveVideoTables();
    }

    void EnsurePrimaryCourseTables() => EnsureTables("create_database", ContentTables.PrimaryCourse);

    void EnsureReadingChallengeTables() => EnsureTables("create_database_reading_challenge", ContentTables.ReadingChallenge);

    void EnsureInteractiveVideoTables() => EnsureTables("create_database_interactive_video", ContentTables.InteractiveVideos);

    void EnsureTables(string flag, IReadOnlyList<Type> tables)
    {
        if (SimpleStorageHelper.GetBoolForKey(flag))
        {
            if (tables.All(table => database.TableExists(table.Name))) return;

            DebugPivran.LogWarning(() => $"The tables of \"{flag}\" are lost: the courses will be installed anew.");
            CourseUpdatePlanner.Invalidate(Enum.GetValues<TYPE_DATA>());
        }

        ExecuteInTransaction(() =>
        {
            foreach (var table in tables) database.CreateTable(table);
        });
        SimpleStorageHelper.SetBoolForKey(flag, true);
    }
}

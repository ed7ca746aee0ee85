/*
 * Checks the database, preferences and progress copy of a data folder for states that a kill must
 * not leave behind. The constructor copies the database and reads the preferences; OfCourses
 * compares tables with the publisher's editions, and OfProgress compares them with what the
 * process reported as finished. The faults come from iterators that query as they are read, so a
 * caller must read them to the end before Dispose. The rule behind most checks is that a table may
 * be ahead of its recorded version, but not behind it.
 */
using System.Text.Json.Nodes;
using Pivran.Data;
using Pivran.Server;
using SQLite;
using static Pivran.Config.StaticStorage;

namespace Pivran.Benchmarks;

/// <summary>Finds the faults in what a killed process has left. It reads a copy: recovery is the next start's job.</summary>
sealed class Remains : IDisposable
{
    public const string DatabaseFile = "user_sqlite.bytes", PreferenceFile = "preferences.json";

    public static readonly string StreakKey = Cashback.GetCashbackStreakKey(Learner.ProfileId);

    readonly string copy = Directory.CreateTempSubdirectory("pivran-remains-").FullName;
    readonly Publisher publisher;
    readonly SQLiteConnection database;
    readonly JsonNode preferences;

    public Remains(string folder, Publisher publisher)
    {
        this.publisher = publisher;
        // The pattern takes SQLite's companion files along, since committed changes may still
        // stand there. If there is no database, the connection below creates an empty one in the
        // copy's folder.
        foreach (var file in Directory.GetFiles(folder, DatabaseFile + "*"))
            File.Copy(file, Path.Combine(copy, Path.GetFileName(file)));
        database = new(Path.Combine(copy, DatabaseFile));
        preferences = JsonNode.Parse(File.ReadAllText(Path.Combine(folder, PreferenceFile)))!;
    }

    /// <param name="mustBeCurrent">The process had ended its update, so nothing may be missing or old.</param>
    public IEnumerable<string> OfCourses(bool mustBeCurrent)
    {
        // Yields the text of the check when it is anything but "ok".
        if (database.ExecuteScalar<string>("PRAGMA integrity_check") is not "ok" and var damage) yield return damage;

        // A lost database that the process had not come to yet: the next start sees that the tables are missing.
        if (!Has("Story") && !mustBeCurrent) yield break;

        const int First = Publisher.FirstChallengeStory;
        // The main course has one entry for each of its files. Both courses keep their activities
        // in StoryActivity, so the conditions divide it by story id.
        CourseTable[] tables =
        [
            new(CourseContent.Main, "stories_version", "Story", publisher.Stories,
                $"StoryActivity WHERE lessonId < {First}", Publisher.StoryActivities),
            new(CourseContent.ReadingChallenge, "stories_version", "ReadingChallengeStory", Publisher.ChallengeStories,
                $"StoryActivity WHERE lessonId >= {First}", Publisher.StoryActivities),
            new(CourseContent.Main, "lessons_version", "Lesson", publisher.Lessons, "LessonActivity", Publisher.LessonActivities),
            new(CourseContent.Main, "video_stories_version", "Video", Publisher.Videos),
        ];
        foreach (var table in tables)
        {
            if (FaultOf(table, mustBeCurrent) is { } fault) yield return $"{table.Table} {fault}";
        }

        var hasCategories = Has("Story", "categoryId");
        // Eight rows with four distinct ids give 4, so the duplicates are still there.
        var isClean = Number("SELECT COUNT(*) - COUNT(DISTINCT activityId) FROM LessonActivity") == 0;
        // Both tables must have the column or both lack it, and where it exists no story may still
        // hold 0.
        if (hasCategories != Has("Video", "categoryId") || hasCategories && Count("Story WHERE categoryId = 0") > 0)
            yield return "Migration 002 is half done.";

        foreach (var (number, isDone) in new[] { (1, isClean), (2, hasCategories), (3, Has("Video", "subtitlesJson")) })
        {
            var isMarked = (string?)preferences[$"DataMigration_00{number}_Applied"] == "TRUE_QZ";
            // Work that is done but not marked is no fault. Marked work that is not done is one,
            // and so is undone work after a full update.
            if (!isDone && (isMarked || mustBeCurrent)) yield return $"Migration 00{number} counts as done and is not.";
        }
    }

    public IEnumerable<string> OfProgress(List<int> finished, int pulledStories, int leastPullVersion)
    {
        // Missing tables are acceptable as long as no pull and no finished lesson had to be there.
        if (!Has("StoryProgress") && leastPullVersion == 0 && finished is []) yield break;

        var pulled = Numbers("updatedAt FROM StoryProgress");
        // A pull gives its rows one common version. With 300 pulled stories, 299 rows are a fault,
        // and so is a mix of versions 4 and 5; an empty table is not.
        if (pulled.Count > 0 && (pulled.Count != pulledStories || pulled.Distinct().Count() > 1))
            yield return "A pull is half done.";
        // A recorded version of 5 over rows of version 4 is a fault, for the missing changes would
        // count as pulled. Rows of version 5 with a recorded 4 pass.
        if (Math.Max(Preference($"sync_version_{Learner.ProfileId}"), leastPullVersion) > pulled.FirstOrDefault())
            yield return "The sync version is ahead of the table.";

        var lessons = Numbers("lessonId FROM LessonProgress WHERE isCompleted");
        // Compared in one direction: a lesson may be in the table without having been reported,
        // when the process died in between.
        if (finished.Except(lessons).Any()) yield return "A finished lesson is missing.";
        // Lesson 100005 must hold exactly [100005].
        if (Count("LessonProgress WHERE actsLearned != '[' || lessonId || ']'") > 0) yield return "A lesson lacks its activity.";

        var stories = Has("CashbackDailyProgress")
            ? Numbers("storyId FROM CashbackDailyProgress WHERE isReadingTaskCompleted")
            : [];
        if (finished.Except(stories).Any()) yield return "A finished story is missing.";

        // A staged streak goes before the one in the preferences. With neither, the count is 0.
        var staged = Has("StagedStreak") ? database.ExecuteScalar<string>("SELECT json FROM StagedStreak") : null;
        var counted = (int?)JsonNode.Parse(staged ?? (string?)preferences[StreakKey] ?? "{}")!["StoriesCompletedToday"] ?? 0;
        // Must be equal, so that a story counted twice shows as well as one left out.
        if (counted != stories.Count) yield return $"The streak has counted {counted} of {stories.Count} stories.";
    }

    /// <summary>A copy may be one change behind, but never half written.</summary>
    public static IEnumerable<string> OfCopies(string folder)
    {
        var path = Path.Combine(folder, ProgressCopy.FileName);
        if (!File.Exists(path)) yield break;

        // Opened in place, but for reading alone, so the examination does not change what the next
        // start finds.
        using var progress = new SQLiteConnection(path, SQLiteOpenFlags.ReadOnly);
        if (progress.ExecuteScalar<string>("PRAGMA integrity_check") != "ok" || progress.GetTableInfo("Definition") is [])
            yield return "The copy of the progress is half written.";
    }

    public void Dispose()
    {
        // Closed before its folder is deleted, because an open file can keep that from succeeding.
        database.Dispose();
        Files.Delete(copy);
    }

    string? FaultOf(CourseTable table, bool mustBeCurrent)
    {
        var editions = Numbers($"name FROM {table.Table}");
        // The edition of the first row stands for the table, and 0 means an empty one, which is
        // left to the last check.
        var held = editions.FirstOrDefault();
        if (held > 0 && (editions.Count != table.Rows || editions.Distinct().Count() > 1)) return "is half written.";

        // Counts distinct ids, because duplicate rows are the concern of migration 001. For 2,000
        // stories with 2 activities each it expects 4,000, all of the edition held.
        if (held > 0 && table.Activities is { } activities
            && (Number($"SELECT COUNT(DISTINCT activityId) FROM {activities}") != table.Rows * table.ActivitiesEach
                || Numbers($"DISTINCT name FROM {activities}").Exists(edition => edition != held)))
            return "does not match its activities.";

        string[] keys =
            [CourseInstall.GetCourseVersionKey(table.Course), CourseInstall.GetDataVersionKey(table.Key, table.Course)];
        // Takes the higher edition that either recorded version stands for; an unknown version
        // gives 0. Held 3 and promised 4 is a fault, held 4 and promised 3 is not.
        var promised = mustBeCurrent ? publisher.Edition : keys.Max(key => publisher.EditionOf(table.Course, Preference(key)));
        return promised > held ? $"holds edition {held} in place of {promised}." : null;
    }

    bool Has(string table, string? column = null) =>
        database.GetTableInfo(table).Exists(known => (column ?? known.Name) == known.Name);

    int Preference(string key) => (int?)preferences[key] ?? 0;

    int Count(string rows) => Number($"SELECT COUNT(*) FROM {rows}");

    int Number(string query) => database.ExecuteScalar<int>(query);

    List<int> Numbers(string selection) => database.QueryScalars<int>($"SELECT {selection}");

    /// <summary>One file of a course and the tables that it fills.</summary>
    sealed record CourseTable(int Course, string Key, string Table, int Rows, string? Activities = null, int ActivitiesEach = 0);
}

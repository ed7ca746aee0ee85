/*
 * Reads the lesson map, the totals per level and the activities of a lesson or story, with
 * progress for the current profile. Levels have both an id and a position; two small lookups
 * translate between them. The activities a child has done are stored as a bracketed list in
 * actsLearned, which Learned splits both for the share shown on the map and for the index at which
 * to go on.
 */
using Pivran.Config;
using Pivran.Data;
using Pivran.Data.Models.ORM;
using Pivran.Game.SyncSystem.Helpers;
using Pivran.User;

namespace Pivran.DataRepository;

public sealed partial class DataRepository
{
    public int GetCurrentStageOrder() => GetCurrentStateOrderById(SyncLessonHelper.Instance.GetCurrentLevel());

    public List<MapLessonDataItem> GetMapLessonByOrder(int order)
    {
        // An unknown order gives 0, and the query then looks for lessons of level 0.
        var levelId = GetStageIdByOrder(order);
        // The completed mark outranks the count: 3 of 4 activities learned shows 0.75, but a
        // completed lesson shows 1 even if activities have since been added to it.
        return Select(row => new MapLessonDataItem
        {
            id = row.SafeInt("id"),
            levelId = levelId,
            categoryId = row.SafeInt("categoryId"),
            thumbPath = row.Text("thumbPath") ?? "",
            isDownloaded = row.Flag("isDownloaded"),
            progress = row.Flag("isCompleted") ? 1 : Share(Learned(row).Length, row.SafeInt("totalActivities")),
        }, $"""
            SELECT l.id, l.thumbPath, l.isDownloaded, l.categoryId, lp.isCompleted, lp.actsLearned,
                (SELECT COUNT(*) FROM LessonActivity la WHERE la.lessonId = l.id) AS totalActivities
            FROM Lesson l
            LEFT JOIN LessonProgress lp ON lp.lessonId = l.id AND lp.profileId = {UserData.ProfileID}
            WHERE l.levelId = {levelId}
            ORDER BY l.orderBy, l.id
            """);
    }

    /// <summary>
    /// The profile is tested in the join, since a WHERE would drop lessons without progress. A
    /// level without lessons still appears, with 0 of 0, because COUNT(l.id) skips NULL; the CASE
    /// without ELSE uses the same rule to count only completed lessons.
    /// </summary>
    public List<LevelProgressInfo> GetLevelProgresses() => _sqlManager.Query<LevelProgressInfo>("""
        SELECT ll.id AS levelId, ll.orderBy, COUNT(l.id) AS totalLessonCount,
            COUNT(CASE WHEN lp.isCompleted = 1 THEN 1 END) AS completedLessonCount
        FROM LessonLevel ll
        LEFT JOIN Lesson l ON l.levelId = ll.id
        LEFT JOIN LessonProgress lp ON lp.lessonId = l.id AND lp.profileId = ?
        GROUP BY ll.id
        ORDER BY ll.orderBy, ll.id
        """, UserData.ProfileID);

    public LessonActivities GetActivitiesByLessonId(int lessonId) =>
        GetActivities($"LessonActivity", lessonId, $"LessonProgress WHERE lessonId = {lessonId}");

    public LessonActivities GetActivitiesByStoryId(int storyId, int? courseId = null)
    {
        // The course decides only where progress is read; the activities come from StoryActivity
        // either way.
        var progress = courseId == StaticStorage.CourseInstall.ReadingChallengeCourseId
            ? Sql.Of($"ReadingChallengeStoryProgress")
            : Sql.Of($"StoryProgress");
        return GetActivities($"StoryActivity", storyId, $"{progress} WHERE storyId = {storyId}");
    }

    /// <summary>
    /// Has two fallbacks: 1 when the level does not exist, 0 when the query fails.
    /// </summary>
    int GetCurrentStateOrderById(int levelId) => Attempt.Or(0, $"Lỗi khi truy vấn LessonLevel với id {levelId}: ", () =>
    {
        if (_sqlManager.Query<LessonLevel>("SELECT * FROM LessonLevel WHERE id = ? LIMIT 1", levelId) is [var level])
            return level.orderBy;

        DebugPivran.LogWarning(() => $"Không tìm thấy LessonLevel với id: {levelId}");
        return 1;
    });

    int GetStageIdByOrder(int order) =>
        _sqlManager.Query<LessonLevel>("SELECT * FROM LessonLevel WHERE orderBy = ? LIMIT 1", order).FirstOrDefault()?.id ?? 0;

    /// <summary>
    /// The fragment progressRows must already contain a WHERE, because the profile is appended to
    /// it with AND. The join keeps activities whose game is unknown; their game name ends up empty.
    /// </summary>
    LessonActivities GetActivities(Sql table, int ownerId, Sql progressRows)
    {
        // Stories too keep their id in "lessonId".
        var activities = Select(ReadActivity, $"""
            SELECT a.activityId, a.gameId, a.urlDownload, a.nameDisplay, a.type, a.storyDataJson, a.storyId,
                g.name AS gameName, g.thumbPath
            FROM {table} a LEFT JOIN Game g ON g.id = a.gameId
            WHERE a.lessonId = {ownerId}
            ORDER BY a.orderBy, a.rowid
            """);
        var pieces = Select(Learned, $"SELECT actsLearned FROM {progressRows} AND profileId = {UserData.ProfileID}");
        // A piece that is not a number becomes null, which equals no activity id. Falling back to
        // 0 instead could match an activity with id 0.
        var learned =
            (pieces.FirstOrDefault() ?? []).Select(piece => int.TryParse(piece, out var id) ? id : (int?)null).ToHashSet();
        // Continues after the last learned activity, not at the first gap: with activities 11, 12,
        // 13, 14 and 11 and 13 learned, the index is 3. Nothing learned gives 0, and with the last
        // one learned the index equals the count, one past the end.
        return new() { activities = activities, currentIndex = activities.FindLastIndex(item => learned.Contains(item.id)) + 1 };
    }

    static ActivityItem ReadActivity(SqlRow row)
    {
        var item = new ActivityItem
        {
            id = row.SafeInt("activityId"),
            type = row.SafeInt("type"),
            gameId = row.SafeInt("gameId"),
            storyId = row.SafeInt("storyId"),
            storyDataJson = row.Text("storyDataJson"),
            gameName = row.Text("gameName") ?? "",
            activityNameDisplay = row.Text("nameDisplay") ?? "",
            thumbPath = row.Text("thumbPath") ?? "",
            downloadPath = row.Text("urlDownload") ?? "",
        };
        // Story activities take their name, thumbnail and download path from their JSON. If that
        // cannot be read, the item keeps the path from urlDownload.
        if (!item.IsStoryActivity()) return item;

        var story = Activity.ReadStoryData(item.storyDataJson!, $"Error deserializing story data for activity {item.id}: ");
        if (story == null) return item;

        item.storyName = story.Name;
        item.storyThumb = story.Thumb;
        item.storyFileBundle = story.FileBundle;
        item.downloadPath = story.FileBundle ?? "";
        return item;
    }

    /// <summary>
    /// "[11,12]" gives "11" and "12"; NULL, an empty text and "[]" give no pieces.
    /// </summary>
    static string[] Learned(SqlRow row) => (row.Text("actsLearned") ?? "")
        .Trim().Replace("[", "").Replace("]", "").Split(',', StringSplitOptions.RemoveEmptyEntries);

    /// <summary>
    /// The cast comes before the division, as 3 / 4 in integers would be 0. The cap holds the share
    /// at 1 when more activities were learned than the lesson now has.
    /// </summary>
    static float Share(int learned, int total) => total < 1 ? 0 : Math.Min(1, (float)learned / total);
}

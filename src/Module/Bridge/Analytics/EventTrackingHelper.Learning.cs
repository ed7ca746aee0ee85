/*
 * Reports learning as pairs of events, one when a lesson, story task or activity starts and one
 * with its results, plus story downloads and favorites. The parameter lists are assembled from
 * small helpers: Item puts the lesson type before Ids, Ids adds the content type and the four
 * identifiers, and Tags adds the home video test group and story type. Changing a helper therefore
 * changes several events at once. The learning source is the label throughout, except for
 * favorites, which have none.
 */
using System.Collections;
using Pivran.Config;
using Pivran.Model.EventTracking;
using static Pivran.Model.EventTracking.EventTrackingType;

namespace Pivran.Tracking;

// What a child reads, watches and plays. Times are in seconds.
public sealed partial class EventTrackingHelper
{
    /// <summary>
    /// A missing category is sent as the text "null" here and in PushEventLearn, while the task,
    /// activity and favorite events send a real null. The later result event should get the same
    /// identifiers, so that start and end can be matched.
    /// </summary>
    public void PushEventLearnStart(
        LearnSource source, LessonType lessonType, string? levelId, string? categoryId, string? lessonId, string? itemId,
        StoryType? storyType, int total, int courseId, EventTrackingType targets = Both, ContentType? contentType = null) =>
        Push("qz_learn_start", targets, label: source.ToEventString(), parameters:
        [
            .. Item(lessonType, contentType, levelId, categoryId ?? "null", lessonId, itemId),
            ("total", total), ("course_id", courseId), .. Tags(storyType),
        ]);

    /// <summary>
    /// Repeats the fields of the start event and adds the progress counts and the time spent, so
    /// the result can be read without looking up the start.
    /// </summary>
    public void PushEventLearn(
        LearnSource source, LessonType lessonType, string? levelId, string? categoryId, string? lessonId, string? itemId,
        StoryType? storyType, int total, int finished, int completed, int timeSpent, int courseId,
        EventTrackingType targets = Both, ContentType? contentType = null) =>
        Push("qz_learn", targets, label: source.ToEventString(), parameters:
        [
            .. Item(lessonType, contentType, levelId, categoryId ?? "null", lessonId, itemId),
            ("total", total), ("finished", finished), ("completed", completed), ("time_spent", timeSpent),
            ("course_id", courseId),
            .. Tags(storyType),
        ]);

    public void PushEventLearnStoryDownload(
        LearnSource source, string? levelId, string? storiesId, EventTrackingType targets = Both) =>
        Push("qz_learn_story_download", targets,
            [("level_id", levelId), ("stories_id", storiesId)], label: source.ToEventString());

    /// <summary>
    /// Story tasks call Ids directly and so carry no lesson_type; the task name stands at the
    /// front.
    /// </summary>
    public void PushEventLearnStoriesTaskStart(
        LearnSource source, StoryTask task, string? levelId, string? categoryId, string? lessonId, string? itemId, int total,
        EventTrackingType targets = Both, ContentType? contentType = null) =>
        Push("qz_learn_stories_task_start", targets, label: source.ToEventString(), parameters:
            [("task", task.ToEventString()), .. Ids(contentType, levelId, categoryId, lessonId, itemId), ("total", total)]);

    /// <summary>
    /// The name ends in "_v2", unlike its start event, so the two cannot be matched by adding or
    /// removing "_start" alone. Completion is sent as 1 or 0, not as a boolean, and the scores
    /// arrive as text already prepared by the caller.
    /// </summary>
    public void PushEventLearnStoriesTask(
        LearnSource source, StoryTask task, string? levelId, string? categoryId, string? lessonId, string? itemId, int total,
        int finished, int completed, string? scores, int timeSpent, bool isCompleted, int courseId,
        EventTrackingType targets = Both, ContentType? contentType = null) =>
        Push("qz_learn_stories_task_v2", targets, label: source.ToEventString(), parameters:
        [
            ("task", task.ToEventString()), .. Ids(contentType, levelId, categoryId, lessonId, itemId),
            ("total", total), ("finished", finished), ("completed", completed), ("scores", scores), ("time_spent", timeSpent),
            ("course_id", courseId), ("is_completed", isCompleted ? 1 : 0),
        ]);

    /// <summary>
    /// Game, activity and position identify one activity within the item. Pass the same values to
    /// PushEventLearnActivity when it ends.
    /// </summary>
    public void PushEventLearnActivityStart(
        LearnSource source, LessonType lessonType, string? levelId, string? categoryId, string? lessonId, string? itemId,
        string? gameId, int activityOrder, string? activityId, int totalActivities, EventTrackingType targets = Both,
        ContentType? contentType = null) =>
        Push("qz_learn_activity_start", targets, label: source.ToEventString(), parameters:
        [
            .. Item(lessonType, contentType, levelId, categoryId, lessonId, itemId),
            ("game_id", gameId), ("activity_order", activityOrder), ("activity_id", activityId),
            ("total_activities", totalActivities),
        ]);

    /// <summary>
    /// Unlike in the story task event, the scores are a sequence and are handed to Push as they
    /// are, without being joined into text. Null is allowed and keeps its key.
    /// </summary>
    public void PushEventLearnActivity(
        LearnSource source, LessonType lessonType, string? levelId, string? categoryId, string? lessonId, string? itemId,
        string? gameId, int activityOrder, int completed, IEnumerable? scores, string? activityId, int totalActivities,
        int timeSpent, int courseId, EventTrackingType targets = Both, ContentType? contentType = null) =>
        Push("qz_learn_activity", targets, label: source.ToEventString(), parameters:
        [
            .. Item(lessonType, contentType, levelId, categoryId, lessonId, itemId),
            ("game_id", gameId), ("activity_order", activityOrder), ("completed", completed), ("scores", scores),
            ("activity_id", activityId), ("total_activities", totalActivities), ("time_spent", timeSpent),
            ("course_id", courseId),
        ]);

    /// <summary>
    /// One event covers both directions: the value is 1 when the item becomes a favorite and 0 when
    /// it stops being one.
    /// </summary>
    public void PushEventClickFavorite(
        bool isFavorite, LessonType lessonType, string? levelId, string? categoryId, string? lessonId, string? itemId,
        int courseId, EventTrackingType targets = Both, ContentType? contentType = null) =>
        Push("qz_click_favorite", targets, value: isFavorite ? 1 : 0, parameters:
            [.. Item(lessonType, contentType, levelId, categoryId, lessonId, itemId), ("course_id", courseId)]);

    /// <summary>
    /// Used where the event must tell the lesson type; story tasks go to Ids instead.
    /// </summary>
    static (string, object?)[] Item(
        LessonType type, ContentType? contentType, string? levelId, string? categoryId, string? lessonId, string? itemId) =>
        [("lesson_type", type.ToEventString()), .. Ids(contentType, levelId, categoryId, lessonId, itemId)];

    /// <summary>
    /// The identifiers always keep their keys, even when null, but free_or_paid appears only when a
    /// content type is given. Without one the result has four pairs, with one it has five.
    /// </summary>
    static (string, object?)[] Ids(
        ContentType? contentType, string? levelId, string? categoryId, string? lessonId, string? itemId) =>
    [
        .. IfGiven("free_or_paid", contentType?.ToEventString()),
        ("level_id", levelId), ("category_id", categoryId), ("lesson_id", lessonId), ("item_id", itemId),
    ];

    /// <summary>
    /// The test group is resolved at each call and always sent. The story type is added only when
    /// known, so a null one gives a single pair.
    /// </summary>
    static (string, object?)[] Tags(StoryType? storyType) =>
        [("tag_test_home_video", ABTestHomeVideoConfig.ResolveTag()), .. IfGiven("story_type_id", storyType?.ToEventString())];
}

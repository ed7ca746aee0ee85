using Newtonsoft.Json;
using Pivran.Event;
using Pivran.Manager.Home.Story;
using Pivran.Manager.Story.Shared;
using Pivran.Model.EventTracking;
using Pivran.Tracking;
using static Pivran.Config.StaticStorage;

namespace Pivran.Course;

/// <summary>Puts stories, modes and scores into the form of the learning events, and sends those about a story's tasks.</summary>
public static class StoryEvent
{
    public sealed record PageScoreData(
        [property: JsonProperty("page_num")] int PageNum, [property: JsonProperty("score")] double Score);

    public static ItemEventData GetStoryEventData(DataStory story) =>
        new(story.FreeOrPaid, $"{(int)story.Level}", story.TopicId, story.Id, story.StoryId);

    /// <summary>The course that the events of a visit are counted under.</summary>
    public static int CourseOf(TYPE_PLAY_STORY type) =>
        type == TYPE_PLAY_STORY.STORY_READING_CHALLENGE ? CourseInstall.ReadingChallengeCourseId : CourseInstall.DefaultCourseId;

    /// <summary>The filmed modes count as reading.</summary>
    public static StoryTask ConvertToStoryTask(StoryMode mode) => mode switch
    {
        StoryMode.Playing => StoryTask.Play,
        StoryMode.Speaking => StoryTask.Record,
        _ => StoryTask.Read,
    };

    public static void PushEventLearnStoriesTaskStart(StoryMode mode, DataStory story, int total)
    {
        var item = GetStoryEventData(story);
        EventTrackingHelper.Instance.PushEventLearnStoriesTaskStart(
            EventValue.Source, ConvertToStoryTask(mode), item.LevelID, item.CategoryID, item.LessonID, item.ItemID, total,
            contentType: item.ContentType);
    }

    /// <param name="completed">In percent.</param>
    public static void PushEventLearnStoriesTask(
        StoryMode mode, DataStory story, int total, int finished, int completed, int timeSpent, bool isCompleted,
        string? scores, int courseId)
    {
        var item = GetStoryEventData(story);
        EventTrackingHelper.Instance.PushEventLearnStoriesTask(
            EventValue.Source, ConvertToStoryTask(mode), item.LevelID, item.CategoryID, item.LessonID, item.ItemID,
            total, finished, completed, scores, timeSpent, isCompleted, courseId, contentType: item.ContentType);
    }

    /// <summary>For each page the average of the blocks that were recorded, as JSON; null when there is no page.</summary>
    public static string? CaculatorSocre(Dictionary<int, List<TextBlockRecord?>>? blockScores) => blockScores is { Count: > 0 }
        ? JsonConvert.SerializeObject(
            blockScores.Select(page => new PageScoreData(page.Key, Average(page.Value))), Formatting.Indented)
        : null;

    static double Average(List<TextBlockRecord?> blocks) =>
        blocks.OfType<TextBlockRecord>().Select(block => (double)block.Score).DefaultIfEmpty().Average();
}

using Pivran.DataRepository;
using Pivran.Manager.Home.Story;
using Pivran.Service.Helper;

namespace Pivran.Course;

/// <summary>A story that is an activity of a lesson, in the form that the story screens know.</summary>
static class LessonStory
{
    /// <summary>Null when the activity's story data cannot be read.</summary>
    public static DataStory? ConvertActivityItemToStoryData(ActivityItem activity) => activity.GetStoryData() is not { } story
        ? null
        : new DataStory
        {
            Id = $"{story.StoryId}",
            StoryId = $"{story.StoryId}",
            Title = story.Name ?? "",
            TopicId = "",
            ThumbnailUrl = story.Thumb ?? activity.storyThumb ?? "",
            WrittenBy = DataRepositoryHelper.Instance.GetAuthorNameById(story.WritentAuthorId),
            IllustratedBy = DataRepositoryHelper.Instance.GetAuthorNameById(story.IllustratedAuthorId),
            IsDownloaded = true,
            StoryType = story.StoryInfo is { } info ? (StoryType)info.Type : StoryType.Static,
            BundleFileName = story.FileBundle ?? activity.storyFileBundle ?? "",
            TitleAudioPath = story.StoryInfo?.Audio ?? "",
            TitleSyncData = WordSyncParser.ParseOrNone(story.StoryInfo?.SyncData),
        };
}

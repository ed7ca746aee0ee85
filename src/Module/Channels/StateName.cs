namespace Pivran.Course;

/// <summary>The states of the app flow.</summary>
public enum StateName
{
    None = 0,
    CheckInitSystem = 1,
    CheckUpdateData = 2,
    HomeStory = 6,
    HomeLesson = 7,
    HomeVideo = 8,
    HomeAudioBook = 9,
    HomeSearch = 10,
    LessonPrepareData = 11,
    LessonLearning = 12,
    LessonListActivity = 13,
    StoryDetail = 14,
    StoryLearning = 15,
    StoryListActivity = 16,
    VideoPlaying = 17,
    AudioBookPlaying = 18,
    GetDataFlutter = 19,
    HomeDownloaded = 20,
    ReadingChallenge = 21,
    HomeStoryV2 = 22,
    HomeVideoV2 = 23,

    /// <summary>Not a state: a request that the course manager answers itself.</summary>
    DeepLinkNavigation = 24,
    AIGenStoryHome = 25,
    AIGenStoryDetail = 26,
    InteractiveVideoPlaying = 27,
}

namespace Pivran.Course;

/// <summary>A tap on an app-level control. Screens only report it; the running state decides what it does.</summary>
public readonly record struct ButtonChannel(TypeButton TypeOfButton, object? Data = null);

public enum TypeButton
{
    GotoHome = 0,
    LoadMoreDataHome = 1,
    Search = 2,
    LessonClick = 3,
    LessonOpenListLevel = 4,
    LessonChoosenLevel = 5,
    StoryClick = 6,
    BackToStoryFromDetail = 7,
    DownloadStory = 8,
    StoryButtonFunction = 9,
    StoryCloseBook = 10,
    AvatarClicked = 11,
    AudioBookClicked = 13,
    VideoClick = 14,
    BackToHomeVideoFromVideoPlaying = 15,
    BackToHomeAudioBookFromAudioBookPlaying = 16,
    ButtonAudioBookListenAllClicked = 17,
    QRButtonClicked = 18,
    ButtonShare = 19,
    CloseReadingChallenge = 20,
    ViewStoryList = 21,
    CloseStoryList = 22,
    ViewTopicStoryList = 23,
    ViewVideoList = 24,
    CloseVideoList = 25,
    ViewTopicVideoList = 26,
    AIGenStoryClick = 27,
}

/// <summary>The home tab that a <c>GotoHome</c> or <c>LoadMoreDataHome</c> tap is about.</summary>
public enum TypeHome
{
    StoryHome = 0,
    VideoHome = 1,
    AudioBookHome = 2,
    LessonHome = 3,
    AIGenStoryHome = 4,
    None = 100,
}

using Newtonsoft.Json;
using Pivran.Manager.Home.AudioBook;
using Pivran.Manager.Home.Lesson;
using Pivran.Manager.Home.Story;
using Pivran.Manager.Home.Video;

namespace Pivran.Manager.Home;

public enum LessonType { PivranPhonics, ReadingComprehension }

/// <summary>Serves the mock content, the level lists and an account from memory.</summary>
public sealed class DataProvider : VobliSingleton<DataProvider>
{
    [Scene] MockDataStory mockDataStory = new();
    [Scene] MockDataVideo mockDataVideo = new();
    [Scene] MockDataAudioBook mockDataAudioBook = new();
    [Scene] MockDataLesson mockDataLesson = new();
    [Scene] MockDataLevelSelection mockStoryLevels, mockAudioBookLevels, mockPhonicsLevels, mockReadingCompLevels;
    [Scene] MockDataUserAccount mockDataUserAccount;

    public StoryDataService StoryService { get; private set; }
    public VideoDataService VideoService { get; private set; }
    public AudioBookDataService AudioBookService { get; private set; }
    public LessonDataService LessonService { get; private set; }
    public SearchHistoryService SearchHistoryService { get; private set; }
    public LevelDataService LevelService { get; private set; }
    public UserDataService UserService { get; private set; }

    protected override void OnWake()
    {
        base.OnWake();
        StoryService = new(mockDataStory.GenerateMockData());
        VideoService = new(mockDataVideo.GenerateMockData());
        AudioBookService = new(mockDataAudioBook.GenerateMockData());
        LessonService = new(mockDataLesson.GenerateMockData());
        SearchHistoryService = new();
        LevelService = new(mockStoryLevels, mockAudioBookLevels, mockPhonicsLevels, mockReadingCompLevels);
        UserService = new(mockDataUserAccount.DataUserAccount[0]);
    }
}

public sealed class LevelDataService(MockDataLevelSelection storyLevels, MockDataLevelSelection audiobookLevels,
    MockDataLevelSelection phonicsLevels, MockDataLevelSelection readingCompLevels)
{
    // The two kinds of lesson are no modules, but have level lists of their own.
    const LearningModuleType Phonics = (LearningModuleType)100, Reading = (LearningModuleType)101;

    readonly Dictionary<LearningModuleType, MockDataLevelSelection> levelDataMap = new()
    {
        [LearningModuleType.Story] = storyLevels,
        [LearningModuleType.AudioBook] = audiobookLevels,
        [Phonics] = phonicsLevels,
        [Reading] = readingCompLevels,
    };

    public LevelSelectionPopupData? GetPopupDataForModule(LearningModuleType moduleType, int currentLevel) =>
        levelDataMap.TryGetValue(moduleType, out var levels) ? new(levels.Title, moduleType, levels.Stages, currentLevel) : null;

    public LevelSelectionPopupData? GetPopupDataForLesson(LessonType lessonType, int currentLevel) =>
        GetPopupDataForModule(ModuleOf(lessonType), currentLevel);

    public string GetDisplayNameForLevel(LearningModuleType moduleType, int levelValue) =>
        levelDataMap.GetValueOrDefault(moduleType)?.Stages.SelectMany(stage => stage.Levels)
            .FirstOrDefault(level => level.Level == levelValue)?.DisplayName ?? "Tất cả";

    public string GetDisplayNameForLessonLevel(LessonType lessonType, int levelValue) =>
        GetDisplayNameForLevel(ModuleOf(lessonType), levelValue);

    static LearningModuleType ModuleOf(LessonType type) => type == LessonType.PivranPhonics ? Phonics : Reading;
}

public sealed class UserDataService(DataUserAccount? account)
{
    public DataUserAccount? CurrentUserAccount { get; set; } = account;

    public DataUserProfile? CurrentUserProfile { get; set; } =
        account?.Profiles.Find(profile => profile.Id == account.CurrentProfileId) ?? account?.Profiles.FirstOrDefault();
}

public sealed class LessonDataService(List<DataLesson> allLessons)
{
    /// <summary>In their order. A phonics lesson is locked until all before it are completed; reading is always open.</summary>
    public List<DataLesson> GetProcessedLessonsForLevel(LessonType lessonType, int levelId)
    {
        var lessons = allLessons.Where(lesson => lesson.Type == lessonType && lesson.Level == levelId)
            .OrderBy(lesson => lesson.OrderInLevel).ToList();
        var isBlocked = false;
        foreach (var lesson in lessons)
        {
            lesson.IsLocked = isBlocked;
            isBlocked |= lessonType == LessonType.PivranPhonics && !lesson.IsCompleted;
        }

        return lessons;
    }
}

/// <summary>
/// Reads a stored history and never writes one: the real search keeps its own under the same key, in another form.
/// </summary>
public sealed class SearchHistoryService
{
    const string HISTORY_KEY = "SearchHistory";

    public List<string> searchHistory { get; } = LoadHistory();

    static List<string> LoadHistory()
    {
        try
        {
            return JsonConvert.DeserializeObject<ListWrapper>(Preferences.GetString(HISTORY_KEY))?.list ?? [];
        }
        catch (JsonException)
        {
            return [];
        }
    }

    sealed record ListWrapper(List<string>? list);
}

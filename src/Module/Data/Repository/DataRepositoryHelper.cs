using Pivran.Data.Models.ORM;
using Pivran.DataRepository;
using Pivran.Manager.Home.Story;

namespace Pivran.Service.Helper;

/// <summary>The process-wide way to the <see cref="IDataRepository"/>.</summary>
public sealed class DataRepositoryHelper
{
    IDataRepository? dataRepository;

    static DataRepositoryHelper() => Runtime.OnReset(() => Instance = new());

    public static DataRepositoryHelper Instance { get; private set; } = new();

    public IDataRepository Repository
    {
        get
        {
            Initialize();
            return dataRepository!;
        }
    }

    public void Initialize()
    {
        if (dataRepository != null) return;

        dataRepository = new DataRepository.DataRepository();
        DebugPivran.Log(() => "DataRepositoryHelper initialized");
    }

    public int GetCurrentStageOrder() => Repository.GetCurrentStageOrder();

    public List<MapLessonDataItem> GetMapLessonDataByOrder(int order) => Repository.GetMapLessonByOrder(order);

    public List<LevelProgressInfo> GetLevelProgresses() => Repository.GetLevelProgresses();

    public LessonActivities GetActivitiesByLessonId(int lessonId) => Repository.GetActivitiesByLessonId(lessonId);

    public LessonActivities GetActivitiesByStoryId(int storyId, int? courseId = null) =>
        Repository.GetActivitiesByStoryId(storyId, courseId);

    public DataStories GetStories(int profileId, int levelId, int? offset = null, int? limit = null, int? categoryId = null,
        string? searchTerm = null, bool isFavoriteFilter = false) =>
        Repository.GetStories(profileId, levelId, offset, limit, categoryId, searchTerm, isFavoriteFilter);

    public DataStories GetRecommendedStories(int profileId, int levelId, int? offset = null, int? limit = null,
        StoryType[]? storyTypes = null, string? searchTerm = null) =>
        Repository.GetRecommendedStories(profileId, levelId, offset, limit, storyTypes, searchTerm);

    public DataStories GetStoriesByLevelId(int profileId, int levelId, int? offset = null, int? limit = null,
        StoryType[]? storyTypes = null, string? searchTerm = null) =>
        Repository.GetStoriesByLevelId(profileId, levelId, offset, limit, storyTypes, searchTerm);

    public DataStories GetStoriesByCategory(int profileId, int categoryId, int? levelId = null, int? offset = null,
        int? limit = null, string? searchTerm = null) =>
        Repository.GetStoriesByCategory(profileId, categoryId, levelId, offset, limit, searchTerm);

    public StoryItem? GetStoryDetailById(int storyId) => Repository.GetStoryDetailById(storyId);

    public DataStories GetRecentlyReadStories(int profileId, int? offset = null, int? limit = null) =>
        Repository.GetRecentlyReadStories(profileId, offset, limit);

    public DataStories GetDownloadedStories(int profileId, int? offset = null, int? limit = null) =>
        Repository.GetDownloadedStories(profileId, offset, limit);

    public List<StoryItem> GetReadingChallengeStories() => Repository.GetReadingChallengeStories();

    public List<int> GetStoryCategoryIds() => Repository.GetStoryCategoryIds();

    public int CheckStoryValid(int id, int qz1Id) => Repository.CheckStoryValid(id, qz1Id);

    public string GetAuthorNameById(int authorId) => Repository.GetAuthorNameById(authorId);

    public DataAudioBooks GetAudioBooksByLevelId(int profileId, int levelId, int? offset = null, int? limit = null) =>
        Repository.GetAudioBooksByLevelId(profileId, levelId, offset, limit);

    public DataAudioBooks GetAudioBooks(int profileId, int? offset = null, int? limit = null, int? levelId = null,
        int? categoryId = null, string? searchTerm = null, bool isFavoriteFilter = false) =>
        Repository.GetAudioBooks(profileId, offset, limit, levelId, categoryId, searchTerm, isFavoriteFilter);

    public AudioBookItem? GetAudioBookById(int audioBookId) => Repository.GetAudioBookById(audioBookId);

    public DataAudioBooks GetRecentlyReadAudioBooks(int profileId, int? offset = null, int? limit = null) =>
        Repository.GetRecentlyReadAudioBooks(profileId, offset, limit);

    public DataAudioBooks GetDownloadedAudioBooks(int profileId, int? offset = null, int? limit = null) =>
        Repository.GetDownloadedAudioBooks(profileId, offset, limit);

    public DataVideos GetVideos(int profileId, int? offset = null, int? limit = null, string? searchTerm = null) =>
        Repository.GetVideos(profileId, offset, limit, searchTerm);

    public DataVideos GetVideosWithExclusions(int profileId, IReadOnlyList<int>? excludeVideoIds, int? offset = null,
        int? limit = null, string? searchTerm = null) =>
        Repository.GetVideosWithExclusions(profileId, excludeVideoIds, offset, limit, searchTerm);

    public DataVideos GetNewVideos(int profileId) => Repository.GetNewVideos(profileId);

    public DataVideos GetVideosByCategoryId(int profileId, int categoryId, int? offset = null, int? limit = null,
        string? searchTerm = null) => Repository.GetVideosByCategoryId(profileId, categoryId, offset, limit, searchTerm);

    public List<int> GetVideoCategoryIds() => Repository.GetVideoCategoryIds();

    public DataVideos GetRecentlyReadVideos(int profileId, int? offset = null, int? limit = null) =>
        Repository.GetRecentlyReadVideos(profileId, offset, limit);

    public List<InteractiveVideoItem> GetInteractiveVideos() => Repository.GetInteractiveVideos();

    public List<CategoryItem> GetCategories() => Repository.GetCategories();

    public bool UpdateDownloadStatus(ContentType contentType, int contentId, bool isDownloaded) =>
        Repository.UpdateDownloadStatus(contentType, contentId, isDownloaded);

    public bool UpdateReadingChallengeStoryDownloadStatus(int lessonId, bool isDownloaded) =>
        Repository.UpdateReadingChallengeStoryDownloadStatus(lessonId, isDownloaded);

    public bool ResetAllDownloadStatus() => Repository.ResetAllDownloadStatus();

    public bool ResetStoryDownloadStatus() => Repository.ResetStoryDownloadStatus();

    public bool ResetAudioBookDownloadStatus() => Repository.ResetAudioBookDownloadStatus();

    public void InitializeGameDataTable() => Repository.CreateGameDataTableIfNotExists();

    public List<GameData> GetAllGameData() => Repository.GetAllGameData();

    public GameData? GetGameDataById(int gameId) => Repository.GetGameDataById(gameId);

    public bool IsGameDownloaded(int gameId) => Repository.IsGameDownloaded(gameId);

    public bool UpdateGameDataDownloadStatus(int gameId, bool isDownloaded) =>
        Repository.UpdateGameDataDownloadStatus(gameId, isDownloaded);

    public bool UpsertGameDataBulk(IReadOnlyList<GameData>? gameDataList) => Repository.UpsertGameDataBulk(gameDataList);
}

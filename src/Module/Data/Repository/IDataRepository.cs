using Pivran.Data.Models.ORM;
using Pivran.Manager.Home.Story;

namespace Pivran.DataRepository;

/// <summary>
/// Every question about content, answered on the caller's thread. A list is paged only when both offset and limit are given;
/// what takes no profile is answered for the active child. Lists pass database errors on; writes log them and answer false.
/// </summary>
public interface IDataRepository
{
    /// <summary>The order of the active child's lesson level; 1 for an unknown level, 0 after an error.</summary>
    int GetCurrentStageOrder();

    List<MapLessonDataItem> GetMapLessonByOrder(int order);

    List<LevelProgressInfo> GetLevelProgresses();

    LessonActivities GetActivitiesByLessonId(int lessonId);

    /// <summary>With the reading challenge's course id, the place to resume comes from that course's progress.</summary>
    LessonActivities GetActivitiesByStoryId(int storyId, int? courseId = null);

    /// <summary>Every story that passes the filters; the level only decides which come first.</summary>
    DataStories GetStories(int profileId, int levelId, int? offset = null, int? limit = null, int? categoryId = null,
        string? searchTerm = null, bool isFavoriteFilter = false);

    DataStories GetRecommendedStories(int profileId, int levelId, int? offset = null, int? limit = null,
        StoryType[]? storyTypes = null, string? searchTerm = null);

    /// <summary>Only the stories of that level.</summary>
    DataStories GetStoriesByLevelId(int profileId, int levelId, int? offset = null, int? limit = null,
        StoryType[]? storyTypes = null, string? searchTerm = null);

    DataStories GetStoriesByCategory(int profileId, int categoryId, int? levelId = null, int? offset = null, int? limit = null,
        string? searchTerm = null);

    StoryItem? GetStoryDetailById(int storyId);

    DataStories GetRecentlyReadStories(int profileId, int? offset = null, int? limit = null);

    DataStories GetDownloadedStories(int profileId, int? offset = null, int? limit = null);

    List<StoryItem> GetReadingChallengeStories();

    List<int> GetStoryCategoryIds();

    /// <summary>The id of the story with that id, or else with that second number; 0 for none.</summary>
    int CheckStoryValid(int id, int qz1Id);

    string GetAuthorNameById(int authorId);

    DataAudioBooks GetAudioBooksByLevelId(int profileId, int levelId, int? offset = null, int? limit = null);

    DataAudioBooks GetAudioBooks(int profileId, int? offset = null, int? limit = null, int? levelId = null,
        int? categoryId = null, string? searchTerm = null, bool isFavoriteFilter = false);

    /// <summary>By the row id, not by the number that progress goes by.</summary>
    AudioBookItem? GetAudioBookById(int audioBookId);

    DataAudioBooks GetRecentlyReadAudioBooks(int profileId, int? offset = null, int? limit = null);

    DataAudioBooks GetDownloadedAudioBooks(int profileId, int? offset = null, int? limit = null);

    DataVideos GetVideos(int profileId, int? offset = null, int? limit = null, string? searchTerm = null);

    DataVideos GetVideosWithExclusions(int profileId, IReadOnlyList<int>? excludeVideoIds, int? offset = null,
        int? limit = null, string? searchTerm = null);

    /// <summary>The ten latest, unwatched first; the total counts all videos.</summary>
    DataVideos GetNewVideos(int profileId);

    DataVideos GetVideosByCategoryId(int profileId, int categoryId, int? offset = null, int? limit = null,
        string? searchTerm = null);

    List<int> GetVideoCategoryIds();

    DataVideos GetRecentlyReadVideos(int profileId, int? offset = null, int? limit = null);

    List<InteractiveVideoItem> GetInteractiveVideos();

    List<CategoryItem> GetCategories();

    bool UpdateDownloadStatus(ContentType contentType, int contentId, bool isDownloaded);

    bool UpdateReadingChallengeStoryDownloadStatus(int lessonId, bool isDownloaded);

    /// <summary>For all stories, audio books and lessons. Videos and games keep their flags.</summary>
    bool ResetAllDownloadStatus();

    bool ResetStoryDownloadStatus();

    bool ResetAudioBookDownloadStatus();

    void CreateGameDataTableIfNotExists();

    List<GameData> GetAllGameData();

    /// <summary>An unknown id is logged as an error.</summary>
    GameData? GetGameDataById(int gameId);

    bool IsGameDownloaded(int gameId);

    bool UpdateGameDataDownloadStatus(int gameId, bool isDownloaded);

    /// <summary>
    /// Stores new and changed bundles as not downloaded, and clears the lessons and stories that needed an old one.
    /// </summary>
    bool UpsertGameDataBulk(IReadOnlyList<GameData>? gameDataList);
}

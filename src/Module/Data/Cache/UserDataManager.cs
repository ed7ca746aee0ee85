using Pivran.DataRepository;
using Pivran.Game.SyncSystem.Helpers;
using Pivran.Manager.Home.AudioBook;
using Pivran.Manager.Home.Search;
using Pivran.Manager.Home.Story;
using Pivran.Manager.Home.Video;
using Pivran.Service.Helper;
using Pivran.UI.Lesson;
using static Pivran.Service.Helper.DataMappingHelper;

namespace Pivran.Data.UserData;

/// <summary>
/// Runs the repository's lists on a worker, so that the screen keeps moving, and hands them back as new content items.
/// Pages count from 1; without a page or without a size the whole list comes.
/// </summary>
public sealed class UserDataManager
{
    public Task<List<DataStory>> GetStoriesByPageAsync(int profileId, int? page, int? pageSize, CancellationToken token = default,
        int? categoryId = null, string? searchTerm = null, bool isFavoriteFilter = false)
    {
        var levelId = SyncStoryHelper.Instance.GetCurrentLevel();
        DebugPivran.Log(() => $"Get Stories for currentLevelId: {levelId}");
        return Stories(token, db =>
            db.GetStories(profileId, levelId, Offset(page, pageSize), pageSize, categoryId, searchTerm, isFavoriteFilter));
    }

    public Task<List<DataStory>> GetStoriesByLevelIdAsync(int profileId, int filterLevelId, int? page, int? pageSize,
        CancellationToken token = default, StoryType[]? storyTypes = null, string? searchTerm = null) =>
        Stories(token,
            db => db.GetStoriesByLevelId(profileId, filterLevelId, Offset(page, pageSize), pageSize, storyTypes, searchTerm));

    public Task<List<DataStory>> GetRecommendedStoriesAsync(int profileId, int levelId, int? page, int? pageSize,
        CancellationToken token = default, StoryType[]? storyTypes = null, string? searchTerm = null) =>
        Stories(token,
            db => db.GetRecommendedStories(profileId, levelId, Offset(page, pageSize), pageSize, storyTypes, searchTerm));

    public Task<List<DataStory>> GetStoriesByCategoryAsync(int profileId, int categoryId, int? page, int? pageSize,
        CancellationToken token = default, int? levelId = null, string? searchTerm = null) =>
        Stories(token,
            db => db.GetStoriesByCategory(profileId, categoryId, levelId, Offset(page, pageSize), pageSize, searchTerm));

    public Task<List<DataStory>> GetFavoriteStoriesAsync(int profileId, int currentLevelId, CancellationToken token = default) =>
        Stories(token, db => db.GetStories(profileId, currentLevelId, isFavoriteFilter: true));

    public Task<List<DataStory>> GetRecentStoriesAsync(int profileId, CancellationToken token = default) =>
        Stories(token, db => db.GetRecentlyReadStories(profileId));

    public Task<List<DataStory>> GetDownloadedStoriesAsync(int profileId, CancellationToken token = default) =>
        Stories(token, db => db.GetDownloadedStories(profileId));

    public Task<List<DataStory>> GetStoriesBySearchAsync(string query, int profileId, int userLevelId,
        CancellationToken token = default, int? limit = null) =>
        Stories(token, db => db.GetStories(profileId, userLevelId, offset: 0, limit: limit, searchTerm: query));

    public Task<List<DataVideo>> GetVideosByPageAsync(int profileId, int? page, int? pageSize,
        CancellationToken token = default, string? searchTerm = null) =>
        Videos(token, db => db.GetVideos(profileId, Offset(page, pageSize), pageSize, searchTerm));

    public Task<List<DataVideo>> GetNewVideosAsync(int profileId, CancellationToken token = default) =>
        Videos(token, db => db.GetNewVideos(profileId));

    public Task<List<DataVideo>> GetVideosWithExclusionsAsync(int profileId, IEnumerable<int>? excludeVideoIds, int? page,
        int? pageSize, CancellationToken token = default, string? searchTerm = null)
    {
        // The screen goes on changing its own list while the worker reads.
        var excluded = excludeVideoIds?.ToList();
        return Videos(token, db => db.GetVideosWithExclusions(profileId, excluded, Offset(page, pageSize), pageSize, searchTerm));
    }

    public Task<List<DataVideo>> GetVideosByCategoryIdAsync(int profileId, int categoryId, int? page, int? pageSize,
        CancellationToken token = default, string? searchTerm = null) =>
        Videos(token, db => db.GetVideosByCategoryId(profileId, categoryId, Offset(page, pageSize), pageSize, searchTerm));

    public Task<List<DataVideo>> GetRecentVideosAsync(int profileId, CancellationToken token = default) =>
        Videos(token, db => db.GetRecentlyReadVideos(profileId));

    public Task<List<DataVideo>> GetVideosBySearchAsync(string query, int profileId,
        CancellationToken token = default, int? limit = null) =>
        Videos(token, db => db.GetVideos(profileId, offset: 0, limit: limit, searchTerm: query));

    public Task<List<DataInteractiveVideo>> GetInteractiveVideosAsync(CancellationToken token = default) =>
        OnWorker(token, db => db.GetInteractiveVideos().ConvertAll(MapInteractiveVideoItemToDataInteractiveVideo));

    public Task<List<DataAudioBook>> GetAudioBooksByPageAsync(int profileId, int currentLevelId, int? page, int? pageSize,
        CancellationToken token = default, int? levelId = null) =>
        AudioBooks(token, db => db.GetAudioBooks(profileId, Offset(page, pageSize), pageSize, levelId));

    public Task<List<DataAudioBook>> GetAudioBooksByLevelIdAsync(int profileId, int filterLevelId, int? page, int? pageSize,
        CancellationToken token = default) =>
        AudioBooks(token, db => db.GetAudioBooksByLevelId(profileId, filterLevelId, Offset(page, pageSize), pageSize));

    public Task<List<DataAudioBook>> GetAudioBooksByCategoryAsync(int profileId, int categoryId, int? page, int? pageSize,
        CancellationToken token = default) =>
        AudioBooks(token, db => db.GetAudioBooks(profileId, Offset(page, pageSize), pageSize, categoryId: categoryId));

    public Task<List<DataAudioBook>> GetFavoriteAudioBooksAsync(int profileId, int currentLevelId,
        CancellationToken token = default) => AudioBooks(token, db => db.GetAudioBooks(profileId, isFavoriteFilter: true));

    public Task<List<DataAudioBook>> GetRecentAudioBooksAsync(int profileId, CancellationToken token = default) =>
        AudioBooks(token, db => db.GetRecentlyReadAudioBooks(profileId));

    public Task<List<DataAudioBook>> GetDownloadedAudioBooksAsync(int profileId, CancellationToken token = default) =>
        AudioBooks(token, db => db.GetDownloadedAudioBooks(profileId));

    public Task<List<DataAudioBook>> GetAudioBooksBySearchAsync(string query, int profileId, int userLevelId,
        CancellationToken token = default, int? limit = null) =>
        AudioBooks(token, db => db.GetAudioBooks(profileId, offset: 0, limit: limit, searchTerm: query));

    public Task<List<Topic>> GetTopicsAsync(CancellationToken token = default) =>
        OnWorker(token, db => db.GetCategories().ConvertAll(MapCategoryItemToTopic));

    public Task<List<int>> GetVideoCategoryIdsAsync(CancellationToken token = default) =>
        OnWorker(token, db => db.GetVideoCategoryIds());

    public Task<List<int>> GetStoryCategoryIdsAsync(CancellationToken token = default) =>
        OnWorker(token, db => db.GetStoryCategoryIds());

    public Task<List<DataFeedSection>> LoadSuggestionDataAsync(int profileId, int currentLevelId, CancellationToken token,
        StoryRepository stories, VideoRepository videos, AudioBookRepository audioBooks) =>
        new SearchSuggestionDataLoader(stories, videos, audioBooks, this)
            .LoadSuggestionDataAsync(profileId, currentLevelId, token);

    public Task<List<DataFeedSection>> ProcessSearchQueryAsync(string query, int profileId, int userLevelId,
        CancellationToken token, StoryRepository stories, VideoRepository videos, AudioBookRepository audioBooks) =>
        new SearchResultProcessor(stories, videos, audioBooks).ProcessTextSearchAsync(query, profileId, userLevelId, token);

    /// <summary>The map of the stage that the active child is on, read on the calling thread.</summary>
    public LessonStageData GetLessonStageData()
    {
        var order = DataRepositoryHelper.Instance.GetCurrentStageOrder();
        return LessonMapRules.BuildStage(order, DataRepositoryHelper.Instance.GetMapLessonDataByOrder(order));
    }

    static int? Offset(int? page, int? pageSize) => pageSize * (page - 1);

    static Task<List<DataStory>> Stories(CancellationToken token, Func<IDataRepository, DataStories> query) =>
        OnWorker(token, db => query(db).data.ConvertAll(MapStoryItemToDataStory));

    static Task<List<DataVideo>> Videos(CancellationToken token, Func<IDataRepository, DataVideos> query) =>
        OnWorker(token, db => query(db).data.ConvertAll(MapVideoItemToDataVideo));

    static Task<List<DataAudioBook>> AudioBooks(CancellationToken token, Func<IDataRepository, DataAudioBooks> query) =>
        OnWorker(token, db => query(db).data.ConvertAll(MapAudioBookItemToDataAudioBook));

    /// <summary>The token counts only until the query starts: a list that has been read is always delivered.</summary>
    static async Task<T> OnWorker<T>(CancellationToken token, Func<IDataRepository, T> query)
    {
        var repository = DataRepositoryHelper.Instance.Repository;
        return await Worker.Run(() =>
        {
            token.ThrowIfCancellationRequested();
            return query(repository);
        });
    }
}

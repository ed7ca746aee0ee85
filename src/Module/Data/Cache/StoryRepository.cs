using Pivran.Course;
using Pivran.Data.UserData;
using Pivran.Manager.Home.Story;
using Pivran.Support.NativeBridge.Events;
using PivranBase.Observer;

namespace Pivran.Data;

public sealed class StoryRepository
    : DownloadableRepository<DataStory>, EventListener<StoryDownloadProgressChannel>, IDisposable
{
    static readonly TaggedLog log = new("[StoryRepository]");

    public StoryRepository(UserDataManager facade) : base(facade, DownloadStatusResetType.Story, "stories")
    {
        this.ObserverStartListening<StoryDownloadProgressChannel>();
        this.ObserverStartListening<DownloadStatusResetEvent>();
    }

    public void Dispose()
    {
        this.ObserverStopListening<StoryDownloadProgressChannel>();
        this.ObserverStopListening<DownloadStatusResetEvent>();
    }

    public void OnMMEvent(StoryDownloadProgressChannel download)
    {
        if (HasEnded(download.Status))
            UpdateCachedStoryDownloadStatus(download.StoryID, download.Status == DownloadStatus.Success);
    }

    public Task<List<DataStory>> GetStoriesByPageAsync(int profileId, int? page, int? pageSize,
        CancellationToken token = default, int? categoryId = null, string? searchTerm = null, bool isFavoriteFilter = false) =>
        Cached(profileId, userDataManager.GetStoriesByPageAsync(
            profileId, page, pageSize, token, categoryId, searchTerm, isFavoriteFilter));

    public Task<List<DataStory>> GetStoriesByLevelIdAsync(int profileId, int filterLevelId, int? page, int? pageSize,
        CancellationToken token = default, StoryType[]? storyTypes = null, string? searchTerm = null) =>
        Cached(profileId, userDataManager.GetStoriesByLevelIdAsync(
            profileId, filterLevelId, page, pageSize, token, storyTypes, searchTerm));

    public Task<List<DataStory>> GetRecommendedStoriesAsync(int profileId, int levelId, int? page, int? pageSize,
        CancellationToken token = default, StoryType[]? storyTypes = null, string? searchTerm = null) =>
        Cached(profileId, userDataManager.GetRecommendedStoriesAsync(
            profileId, levelId, page, pageSize, token, storyTypes, searchTerm));

    public Task<List<DataStory>> GetStoriesByCategoryAsync(int profileId, int categoryId, int? page, int? pageSize,
        CancellationToken token = default, int? levelId = null, string? searchTerm = null) =>
        Cached(profileId, userDataManager.GetStoriesByCategoryAsync(
            profileId, categoryId, page, pageSize, token, levelId, searchTerm));

    public Task<List<DataStory>> GetFavoriteStoriesAsync(int profileId, int currentLevelId,
        CancellationToken token = default) =>
        Cached(profileId, userDataManager.GetFavoriteStoriesAsync(profileId, currentLevelId, token));

    public Task<List<DataStory>> GetRecentStoriesAsync(int profileId, CancellationToken token = default) =>
        Cached(profileId, userDataManager.GetRecentStoriesAsync(profileId, token));

    public Task<List<DataStory>> GetDownloadedStoriesAsync(int profileId, CancellationToken token = default) =>
        Cached(profileId, userDataManager.GetDownloadedStoriesAsync(profileId, token));

    public Task<List<DataStory>> GetStoriesBySearchAsync(string query, int profileId, int userLevelId,
        CancellationToken token = default, int? limit = null) =>
        Cached(profileId, userDataManager.GetStoriesBySearchAsync(query, profileId, userLevelId, token, limit));

    protected override void SetDownloaded(DataStory item, bool isDownloaded) => item.IsDownloaded = isDownloaded;

    void UpdateCachedStoryDownloadStatus(int id, bool isDownloaded)
    {
        if (GetById(id.ToString()) is not { } item) return;

        log.Info($"Updating cached story {id} IsDownloaded = {isDownloaded}");
        item.IsDownloaded = isDownloaded;
    }
}

using Pivran.Course;
using Pivran.Data.UserData;
using Pivran.Manager.Home.AudioBook;
using Pivran.Support.NativeBridge.Events;
using PivranBase.Observer;

namespace Pivran.Data;

public sealed class AudioBookRepository
    : DownloadableRepository<DataAudioBook>, EventListener<AudioBookDownloadProgressChannel>, IDisposable
{
    static readonly TaggedLog log = new("[AudioBookRepository]");

    public AudioBookRepository(UserDataManager facade) : base(facade, DownloadStatusResetType.AudioBook, "audiobooks")
    {
        this.ObserverStartListening<AudioBookDownloadProgressChannel>();
        this.ObserverStartListening<DownloadStatusResetEvent>();
    }

    public void Dispose()
    {
        this.ObserverStopListening<AudioBookDownloadProgressChannel>();
        this.ObserverStopListening<DownloadStatusResetEvent>();
    }

    public void OnMMEvent(AudioBookDownloadProgressChannel download)
    {
        if (HasEnded(download.Status))
            UpdateCachedAudioBookDownloadStatus(download.AudioBookID, download.Status == DownloadStatus.Success);
    }

    public Task<List<DataAudioBook>> GetAudioBooksByPageAsync(int profileId, int currentLevelId, int? page, int? pageSize,
        CancellationToken token = default, int? levelId = null) =>
        Cached(profileId, userDataManager.GetAudioBooksByPageAsync(profileId, currentLevelId, page, pageSize, token, levelId));

    public Task<List<DataAudioBook>> GetAudioBooksByLevelIdAsync(int profileId, int filterLevelId, int? page, int? pageSize,
        CancellationToken token = default) =>
        Cached(profileId, userDataManager.GetAudioBooksByLevelIdAsync(profileId, filterLevelId, page, pageSize, token));

    public Task<List<DataAudioBook>> GetAudioBooksByCategoryAsync(int profileId, int categoryId, int? page, int? pageSize,
        CancellationToken token = default) =>
        Cached(profileId, userDataManager.GetAudioBooksByCategoryAsync(profileId, categoryId, page, pageSize, token));

    public Task<List<DataAudioBook>> GetFavoriteAudioBooksAsync(int profileId, int currentLevelId,
        CancellationToken token = default) =>
        Cached(profileId, userDataManager.GetFavoriteAudioBooksAsync(profileId, currentLevelId, token));

    public Task<List<DataAudioBook>> GetRecentAudioBooksAsync(int profileId, CancellationToken token = default) =>
        Cached(profileId, userDataManager.GetRecentAudioBooksAsync(profileId, token));

    public Task<List<DataAudioBook>> GetDownloadedAudioBooksAsync(int profileId, CancellationToken token = default) =>
        Cached(profileId, userDataManager.GetDownloadedAudioBooksAsync(profileId, token));

    public Task<List<DataAudioBook>> GetAudioBooksBySearchAsync(string query, int profileId, int userLevelId,
        CancellationToken token = default, int? limit = null) =>
        Cached(profileId, userDataManager.GetAudioBooksBySearchAsync(query, profileId, userLevelId, token, limit));

    protected override void SetDownloaded(DataAudioBook item, bool isDownloaded) => item.IsDownloaded = isDownloaded;

    void UpdateCachedAudioBookDownloadStatus(int id, bool isDownloaded)
    {
        if (GetById(id.ToString()) is not { } item) return;

        log.Info($"Updating cached audio book {id} IsDownloaded = {isDownloaded}");
        item.IsDownloaded = isDownloaded;
    }
}

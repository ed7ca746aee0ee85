/*
 * Serves a profile's videos as lists: by page, by category, by search text, new, recent, or with
 * some left out. Each method starts the query on userDataManager and hands the running task to
 * Cached together with the profile id. The query is thus called before Cached runs: Cached
 * receives a task, not a way to make one.
 */
using Pivran.Data.UserData;
using Pivran.Manager.Home.Video;

namespace Pivran.Data;

public sealed class VideoRepository(UserDataManager facade) : BaseCourseRepository<string, DataVideo>(facade)
{
    public Task<List<DataVideo>> GetVideosByPageAsync(int profileId, int? page, int? pageSize,
        CancellationToken token = default, string? searchTerm = null) =>
        Cached(profileId, userDataManager.GetVideosByPageAsync(profileId, page, pageSize, token, searchTerm));

    /// <summary>
    /// Takes no page in spite of its name: the list is what GetNewVideosAsync yields for the
    /// profile.
    /// </summary>
    public Task<List<DataVideo>> GetNewVideosByPageAsync(int profileId, CancellationToken token = default) =>
        Cached(profileId, userDataManager.GetNewVideosAsync(profileId, token));

    /// <summary>
    /// The ids to leave out go to the query itself, together with the page, so nothing is removed
    /// from a page here afterwards.
    /// </summary>
    public Task<List<DataVideo>> GetVideosWithExclusionsAsync(int profileId, IEnumerable<int>? excludeVideoIds, int? page,
        int? pageSize, CancellationToken token = default, string? searchTerm = null) =>
        Cached(profileId, userDataManager.GetVideosWithExclusionsAsync(
            profileId, excludeVideoIds, page, pageSize, token, searchTerm));

    public Task<List<DataVideo>> GetVideosByCategoryIdAsync(int profileId, int categoryId, int? page, int? pageSize,
        CancellationToken token = default, string? searchTerm = null) =>
        Cached(profileId, userDataManager.GetVideosByCategoryIdAsync(profileId, categoryId, page, pageSize, token, searchTerm));

    public Task<List<DataVideo>> GetRecentVideosAsync(int profileId, CancellationToken token = default) =>
        Cached(profileId, userDataManager.GetRecentVideosAsync(profileId, token));

    /// <summary>
    /// Here the text comes before the profile id, the reverse of the other methods' order, and a
    /// null limit is passed on as it is.
    /// </summary>
    public Task<List<DataVideo>> GetVideosBySearchAsync(string query, int profileId,
        CancellationToken token = default, int? limit = null) =>
        Cached(profileId, userDataManager.GetVideosBySearchAsync(query, profileId, token, limit));
}

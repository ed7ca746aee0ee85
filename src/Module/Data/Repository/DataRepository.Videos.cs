using Pivran.Data;

namespace Pivran.DataRepository;

public sealed partial class DataRepository
{
    const int NEW_VIDEO_COUNT = 10;

    static readonly Sql Watched = $"vp.isCompleted = 1";
    static readonly Sql Unwatched = $"vp.isCompleted IS NOT 1";
    static readonly Order VideoOrder = new($"v.datePublish", Descending: true);

    public DataVideos GetVideos(int profileId, int? offset = null, int? limit = null, string? searchTerm = null) =>
        UnwatchedFirst(profileId, null, searchTerm, offset, limit);

    public DataVideos GetVideosWithExclusions(int profileId, IReadOnlyList<int>? excludeVideoIds, int? offset = null,
        int? limit = null, string? searchTerm = null)
    {
        Sql others = $"v.id NOT IN (SELECT value FROM {Sql.List(excludeVideoIds ?? [])})";
        return UnwatchedFirst(profileId, others, searchTerm, offset, limit);
    }

    public DataVideos GetNewVideos(int profileId) => GetVideos(profileId, 0, NEW_VIDEO_COUNT);

    public DataVideos GetVideosByCategoryId(int profileId, int categoryId, int? offset = null, int? limit = null,
        string? searchTerm = null) =>
        UnwatchedFirst(profileId, Sql.Of($"v.categoryId = {categoryId}"), searchTerm, offset, limit);

    public List<int> GetVideoCategoryIds() => CategoryIdsOf($"Video", nameof(GetVideoCategoryIds));

    public DataVideos GetRecentlyReadVideos(int profileId, int? offset = null, int? limit = null) =>
        Page<DataVideos, VideoItem>(Videos(profileId), new(Watched, [Any], new($"vp.updatedAt", Descending: true))
        {
            Total = $"SELECT COUNT(*) AS total FROM VideoProgress vp WHERE vp.profileId = {profileId} AND {Watched}",
        }, offset, limit);

    public List<InteractiveVideoItem> GetInteractiveVideos() =>
        _sqlManager.Query<InteractiveVideoItem>("SELECT * FROM InteractiveVideo ORDER BY orderBy, id");

    public List<CategoryItem> GetCategories() => Select(row => new CategoryItem
    {
        id = row.SafeInt("id"),
        name = row.Text("name") ?? "",
        thumbPath = row.Text("iconPath") ?? "",
        order = row.SafeInt("orderBy"),
    }, $"SELECT id, name, iconPath, orderBy FROM Category");

    /// <summary>New videos need no rank of their own: being the newest, they lead the unwatched ones.</summary>
    DataVideos UnwatchedFirst(int profileId, Sql? filter, string? searchTerm, int? offset, int? limit)
    {
        var list = new Listing(Sql.All(filter, NameContains($"v.name", searchTerm)), [Unwatched, Watched], VideoOrder);
        return Page<DataVideos, VideoItem>(Videos(profileId), list, offset, limit);
    }

    static ContentQuery<VideoItem> Videos(int profileId) => new(
        $"v.id",
        $"Video v",
        $"LEFT JOIN VideoProgress vp ON vp.videoId = v.id AND vp.profileId = {profileId}",
        $"""
        v.id, v.name, v.thumbPath, v.datePublish, v.isDownloaded, v.duration, v.videoPath, v.subtitlesJson,
        {Watched} AS isWatched, v.datePublish >= {NewSince} AND {Unwatched} AS isNew
        """,
        ReadVideo);

    static VideoItem ReadVideo(SqlRow row) => new()
    {
        id = row.SafeInt("id"),
        duration = row.SafeInt("duration"),
        title = row.Text("name") ?? "",
        thumbPath = row.Text("thumbPath") ?? "",
        videoPath = row.Text("videoPath") ?? "",
        timePublic = row.SafeLong("datePublish"),
        isCompleted = row.Flag("isWatched"),
        isNew = row.Flag("isNew"),
        isDownloaded = row.Flag("isDownloaded"),
        subtitlesJson = row.SafeString("subtitlesJson"),
    };
}

/*
 * Lists and looks up audio books together with one child's progress. Each listing describes its
 * condition, ranks and order, and AudioBookPage runs it over the query built by AudioBooks, whose
 * rows ReadAudioBook turns into items. The SQL fragments are written for the aliases ab (book) and
 * abp (progress), so they only work in queries that use those names.
 */
using Pivran.Data;
using Pivran.User;

namespace Pivran.DataRepository;

public sealed partial class DataRepository
{
    /// <summary>
    /// Without a progress row isCompleted is NULL, the comparison yields NULL, and the book does
    /// not count as finished.
    /// </summary>
    static readonly Sql Finished = $"abp.isCompleted = 1";
    /// <summary>
    /// The IS NULL test catches books the child never opened, for which the join finds no progress
    /// row; isCompleted = 0 alone would miss them.
    /// </summary>
    static readonly Sql Unfinished = $"(abp.audioBookId IS NULL OR abp.isCompleted = 0)";
    static readonly Order AudioBookOrder = new($"ab.datePublish", Descending: true);

    public DataAudioBooks GetAudioBooksByLevelId(int profileId, int levelId, int? offset = null, int? limit = null) =>
        GetAudioBooks(profileId, offset, limit, levelId);

    /// <summary>
    /// A null filter is left out, but a zero is not: levelId 0 asks for books of level 0, not for
    /// all levels.
    /// </summary>
    public DataAudioBooks GetAudioBooks(int profileId, int? offset = null, int? limit = null, int? levelId = null,
        int? categoryId = null, string? searchTerm = null, bool isFavoriteFilter = false)
    {
        // Yields audioBookId values, so the filter has to compare ab.audioBookId with them and not
        // ab.id.
        Sql favorites = $"SELECT audioBookId FROM AudioBookProgress WHERE profileId = {profileId} AND isFavorite = 1";
        var where = Sql.All(
            Sql.When(levelId != null, $"ab.levelId = {levelId}"),
            Sql.When(categoryId != null, $"ab.categoryId = {categoryId}"),
            Sql.When(isFavoriteFilter, $"ab.audioBookId IN ({favorites})"),
            NameContains($"ab.name", searchTerm));

        // New books need no rank of their own: being the newest, they lead the unfinished ones.
        return AudioBookPage(profileId, new(where, [Unfinished, Finished, Any], AudioBookOrder), offset, limit);
    }

    /// <summary>
    /// Reads progress for the current profile, unlike the listings, which are told the profile.
    /// Gives null when no row matches.
    /// </summary>
    public AudioBookItem? GetAudioBookById(int audioBookId) =>
        ById(AudioBooks(UserData.ProfileID), [audioBookId]).FirstOrDefault();

    /// <summary>
    /// The total is counted on the progress table alone, which works because Finished names only
    /// abp columns. A condition on the book itself would have to be added to both the listing and
    /// the count.
    /// </summary>
    public DataAudioBooks GetRecentlyReadAudioBooks(int profileId, int? offset = null, int? limit = null) =>
        AudioBookPage(profileId, new(Finished, [Any], new($"abp.updatedAt", Descending: true))
        {
            Total = $"SELECT COUNT(*) AS total FROM AudioBookProgress abp WHERE abp.profileId = {profileId} AND {Finished}",
        }, offset, limit);

    public DataAudioBooks GetDownloadedAudioBooks(int profileId, int? offset = null, int? limit = null) =>
        AudioBookPage(profileId, new($"ab.isDownloaded = 1", [Any], AudioBookOrder) { TagsNew = false }, offset, limit);

    DataAudioBooks AudioBookPage(int profileId, Listing list, int? offset, int? limit) =>
        Page<DataAudioBooks, AudioBookItem>(AudioBooks(profileId), list, offset, limit);

    // Progress goes by a book's audioBookId, not by its row id.
    static ContentQuery<AudioBookItem> AudioBooks(int profileId) => new(
        $"ab.id",
        $"AudioBook ab",
        $"LEFT JOIN AudioBookProgress abp ON abp.audioBookId = ab.audioBookId AND abp.profileId = {profileId}",
        $"""
        ab.id, ab.audioBookId, ab.name, ab.thumbPath, ab.datePublish, ab.isDownloaded, ab.duration, ab.levelId, ab.audioPath,
        ab.content, ab.categoryId, abp.isCompleted, abp.isFavorite, ab.datePublish >= {NewSince} AND {Unfinished} AS isNew
        """,
        ReadAudioBook);

    /// <summary>
    /// isNew is worked out in SQL: a recent book without a progress row gives 1, and the same book
    /// gives 0 once isCompleted is 1. Texts that are NULL become empty strings.
    /// </summary>
    static AudioBookItem ReadAudioBook(SqlRow row) => new()
    {
        id = row.SafeInt("id"),
        audioBookId = row.SafeInt("audioBookId"),
        duration = row.SafeInt("duration"),
        levelId = row.SafeInt("levelId"),
        categoryId = row.SafeInt("categoryId"),
        title = row.Text("name") ?? "",
        thumbPath = row.Text("thumbPath") ?? "",
        audioPath = row.Text("audioPath") ?? "",
        content = row.Text("content") ?? "",
        timePublic = row.SafeLong("datePublish"),
        isCompleted = row.Flag("isCompleted"),
        isNew = row.Flag("isNew"),
        isDownloaded = row.Flag("isDownloaded"),
        isFavorite = row.Flag("isFavorite"),
    };
}

/*
 * Lists, finds and ranks stories with one child's progress. The public methods put together a
 * condition and a list of ranks, and StoryPage runs them over the query built by Stories, with
 * ReadStory making the items. Ranks go from first to last and overlap, so their order decides
 * where a story lands. Levels belong to groups, and most lists favour the group of the child's
 * level over the others. The fragments expect the aliases s (story) and sp (progress).
 */
using Pivran.Data;
using Pivran.Data.Models.ORM;
using Pivran.Manager.Home.Story;
using Pivran.Service.Helper;
using Pivran.User;

namespace Pivran.DataRepository;

public sealed partial class DataRepository
{
    /// <summary>
    /// Stands for a level that is missing. As long as no group is stored as -1, "groupId = -1"
    /// matches no level and "groupId != -1" matches the grouped ones, so stories simply fall under
    /// the other groups.
    /// </summary>
    const int NO_GROUP = -1;

    static readonly TaggedLog recommendationLog = new("[DataRepository.GetRecommendedStories]");

    static readonly Sql Listened = $"sp.isListening = 1";
    /// <summary>
    /// IS NOT treats NULL as different from 1, so stories without a progress row count as unread.
    /// With != they would be neither read nor unread.
    /// </summary>
    static readonly Sql Unread = $"sp.isListening IS NOT 1";
    /// <summary>
    /// A story whose type is NULL passes as no film, again thanks to IS NOT.
    /// </summary>
    static readonly Sql NoFilm = $"s.type IS NOT {(int)StoryType.Video}";
    static readonly Order StoryOrder = new($"s.orderBy");

    /// <summary>Stories whose level is unknown, and so in no group, come after everything else.</summary>
    static readonly Sql InNoGroup = $"(s.levelId IN (SELECT id FROM StoryLevel)) IS NOT TRUE";

    /// <summary>
    /// Also used on ReadingChallengeStory, where progress is not joined, so it may name only
    /// columns of s. The authors come from subqueries, which leave the name NULL for an unknown
    /// author and keep the story.
    /// </summary>
    static readonly Sql StoryColumns = $"""
        s.id, s.storyId, s.name, s.levelId, s.coverPath, s.datePublish, s.type, s.fileBundle, s.titleAudioPath,
        s.isDownloaded, s.syncData,
        (SELECT name FROM Author WHERE id = s.writentAuthorId) AS writtenAuthorName,
        (SELECT name FROM Author WHERE id = s.illustratedAuthorId) AS illustratedAuthorName
        """;

    /// <summary>
    /// The level only steers the order; stories of other levels are listed too. GetStoriesByLevelId
    /// is the one that filters by level.
    /// </summary>
    public DataStories GetStories(int profileId, int levelId, int? offset = null, int? limit = null,
        int? categoryId = null, string? searchTerm = null, bool isFavoriteFilter = false)
    {
        // StoryProgress.storyId holds the row id of a story, hence the comparison with s.id below
        // and not with s.storyId.
        Sql favorites = $"SELECT storyId FROM StoryProgress WHERE profileId = {profileId} AND isFavorite = 1";
        var where = Sql.All(
            Sql.When(categoryId != null, $"s.categoryId = {categoryId}"),
            Sql.When(isFavoriteFilter, $"s.id IN ({favorites})"),
            NameContains($"s.name", searchTerm));
        return StoriesForLevel(profileId, levelId, where, offset, limit);
    }

    public DataStories GetRecommendedStories(int profileId, int levelId, int? offset = null, int? limit = null,
        StoryType[]? storyTypes = null, string? searchTerm = null)
    {
        var where = Sql.All(OfTypes(storyTypes), NameContains($"s.name", searchTerm));
        var stories = StoriesForLevel(profileId, levelId, where, offset, limit);
        recommendationLog.Info($"total count: {stories.total}");
        return stories;
    }

    public DataStories GetStoriesByLevelId(int profileId, int levelId, int? offset = null, int? limit = null,
        StoryType[]? storyTypes = null, string? searchTerm = null)
    {
        // Read once and handed to both the ranks and the query, so that a story ranked as new is
        // also marked as new.
        var since = NewSince;
        var where = Sql.All(Sql.Of($"s.levelId = {levelId}"), OfTypes(storyTypes), NameContains($"s.name", searchTerm));
        return StoryPage(profileId, since, new(where, [NewStory(since), Unread, Listened], StoryOrder), offset, limit);
    }

    public DataStories GetStoriesByCategory(int profileId, int categoryId, int? levelId = null, int? offset = null,
        int? limit = null, string? searchTerm = null)
    {
        var since = NewSince;
        // A level that is null, zero or negative is not looked up. No story then counts as being
        // in the group, and the ranks for other groups take over.
        var (inGroup, inOtherGroup) = LevelGroups(levelId > 0 ? GroupOf(levelId.Value) : NO_GROUP);
        // Here the group comes before novelty: an older unread story of the child's group precedes
        // a new one from another group, the reverse of StoriesForLevel. NewStory has to stand
        // before Unread, which covers new stories as well.
        Sql[] ranks =
        [
            Sql.All(NewStory(since), inGroup), Sql.All(Unread, inGroup),
            Sql.All(NewStory(since), inOtherGroup), Sql.All(Unread, inOtherGroup),
            Listened, InNoGroup,
        ];
        var where = Sql.All(Sql.Of($"s.categoryId = {categoryId}"), NameContains($"s.name", searchTerm));
        return StoryPage(profileId, since, new(where, ranks, StoryOrder), offset, limit);
    }

    public StoryItem? GetStoryDetailById(int storyId) => ById(Stories(UserData.ProfileID, NewSince), [storyId]).FirstOrDefault();

    /// <summary>
    /// Counts on StoryProgress alone, which is possible because Listened names only sp. A further
    /// condition on the story would have to go into the count too.
    /// </summary>
    public DataStories GetRecentlyReadStories(int profileId, int? offset = null, int? limit = null) =>
        StoryPage(profileId, NewSince, new(Listened, [Any], new($"sp.updatedAt", Descending: true))
        {
            Total = $"SELECT COUNT(*) AS total FROM StoryProgress sp WHERE sp.profileId = {profileId} AND {Listened}",
        }, offset, limit);

    public DataStories GetDownloadedStories(int profileId, int? offset = null, int? limit = null) =>
        StoryPage(profileId, NewSince, new($"s.isDownloaded = 1", [Any], StoryOrder) { TagsNew = false }, offset, limit);

    /// <summary>
    /// Comes straight from the challenge's own table, without paging or progress: the query selects
    /// no isRead, isNew or isFavorite.
    /// </summary>
    public List<StoryItem> GetReadingChallengeStories() =>
        Select(ReadStory, $"SELECT {StoryColumns} FROM ReadingChallengeStory s ORDER BY s.orderBy, s.id");

    public List<int> GetStoryCategoryIds() => CategoryIdsOf($"Story", nameof(GetStoryCategoryIds));

    /// <summary>
    /// Gives the row id of an existing story, or 0. A positive id is the only one tried: (12, 340)
    /// looks for id 12 and does not fall back to 340, while (0, 340) looks for storyId 340.
    /// </summary>
    public int CheckStoryValid(int id, int qz1Id)
    {
        if (id < 1 && qz1Id < 1) return 0;

        var where = id >= 1 ? Sql.Of($"id = {id}") : Sql.Of($"storyId = {qz1Id}");
        return Select(row => row.SafeInt("id"), $"SELECT id FROM Story WHERE {where} LIMIT 1").FirstOrDefault();
    }

    public string GetAuthorNameById(int authorId) =>
        Attempt.Or("", $"Error getting Author name by ID {authorId}: ", () => _sqlManager.Get<Author>(authorId).name ?? "");

    /// <summary>
    /// New stories, then the unread ones of the level's group, then those of other groups, then the ones read. Where no film
    /// plays, those that are films come after all others.
    /// </summary>
    DataStories StoriesForLevel(int profileId, int levelId, Sql where, int? offset, int? limit)
    {
        var since = NewSince;
        var (inGroup, inOtherGroup) = LevelGroups(GroupOf(levelId));
        // A new story leads whatever its group. An older unread story with an unknown level meets
        // neither group test and falls to InNoGroup. Without a video decoder these five ranks
        // become ten: first each one limited to stories that are no film, then the same five
        // again, which is where the films land.
        Sql[] ranks = [NewStory(since), Sql.All(Unread, inGroup), Sql.All(Unread, inOtherGroup), Listened, InNoGroup];

        // The first of the list is what Zur shows to a new child.
        if (!AndroidVideoDecoderHelper.HasDecoder)
            ranks = [.. ranks.Select(rank => Sql.All(rank, NoFilm)), .. ranks];
        return StoryPage(profileId, since, new(where, ranks, StoryOrder), offset, limit);
    }

    DataStories StoryPage(int profileId, long since, Listing list, int? offset, int? limit) =>
        Page<DataStories, StoryItem>(Stories(profileId, since), list, offset, limit);

    int GroupOf(int levelId) =>
        _sqlManager.Query<StoryLevel>("SELECT * FROM StoryLevel WHERE id = ? LIMIT 1", levelId).FirstOrDefault()?.groupId
            ?? NO_GROUP;

    /// <summary>The "+" keeps SQLite off the index of level ids, which is not in the order of the lists.</summary>
    static (Sql Same, Sql Other) LevelGroups(int group) => (
        Sql.Of($"+s.levelId IN (SELECT id FROM StoryLevel WHERE groupId = {group})"),
        Sql.Of($"+s.levelId IN (SELECT id FROM StoryLevel WHERE groupId != {group})"));

    /// <summary>
    /// A story published exactly at the limit still counts as new, and it stops being new once it
    /// has been listened to.
    /// </summary>
    static Sql NewStory(long since) => $"s.datePublish >= {since} AND {Unread}";

    /// <summary>
    /// No types, whether null or an empty array, means no filter rather than an empty result.
    /// </summary>
    static Sql? OfTypes(StoryType[]? types) =>
        types is { Length: > 0 } ? Sql.Of($"s.type IN (SELECT value FROM {Sql.List(types.Select(type => (int)type))})") : null;

    /// <summary>
    /// The profile belongs in the join: in a WHERE it would remove the stories the child has not
    /// touched yet.
    /// </summary>
    static ContentQuery<StoryItem> Stories(int profileId, long since) => new(
        $"s.id",
        $"Story s",
        $"LEFT JOIN StoryProgress sp ON sp.storyId = s.id AND sp.profileId = {profileId}",
        $"{StoryColumns}, {Listened} AS isRead, sp.isFavorite, {NewStory(since)} AS isNew",
        ReadStory);

    /// <summary>
    /// A story counts as completed once it has been listened to, as isRead is computed from
    /// Listened.
    /// </summary>
    static StoryItem ReadStory(SqlRow row) => new()
    {
        id = row.SafeInt("id"),
        storyId = row.SafeInt("storyId"),
        levelId = row.SafeInt("levelId"),
        storyType = row.SafeInt("type"),
        title = row.Text("name") ?? "",
        thumbPath = row.Text("coverPath") ?? "",
        timePublic = row.SafeLong("datePublish"),
        isCompleted = row.Flag("isRead"),
        isNew = row.Flag("isNew"),
        isDownloaded = row.SafeBool("isDownloaded"),
        isFavorite = row.Flag("isFavorite"),
        authorName = row.Text("writtenAuthorName") ?? "",
        illustratedBy = row.Text("illustratedAuthorName") ?? "",
        fileBundle = row.Text("fileBundle") ?? "",
        titleAudioPath = row.Text("titleAudioPath") ?? "",
        syncData = row.Text("syncData") ?? "",
    };
}

using Pivran.Data.Models.ORM;
using Pivran.DataRepository;

namespace Pivran.Tests.Data;

/// <summary>The lists find their pages along indexes. On random content they must agree with one plain sort by rank.</summary>
public sealed class ListOrderTests : DataTest
{
    const int Items = 120, PageSize = 7, LevelOfGroupOne = 4;

    const string Stories = """
        SELECT s.id FROM Story s LEFT JOIN StoryLevel sl ON sl.id = s.levelId
        LEFT JOIN StoryProgress p ON p.storyId = s.id AND p.profileId = :child
        """;
    const string Books =
        "SELECT s.id FROM AudioBook s LEFT JOIN AudioBookProgress p ON p.audioBookId = s.audioBookId AND p.profileId = :child";
    const string Videos = "SELECT s.id FROM Video s LEFT JOIN VideoProgress p ON p.videoId = s.id AND p.profileId = :child";

    const string Fresh = "s.datePublish >= :since", Unread = "IFNULL(p.isListening, 0) = 0";
    const string ForLevel = $"""
        ORDER BY CASE WHEN {Fresh} AND {Unread} THEN 1 WHEN sl.groupId = 1 AND {Unread} THEN 2
            WHEN sl.groupId != 1 AND {Unread} THEN 3 WHEN p.isListening = 1 THEN 4 ELSE 5 END, s.orderBy, s.id
        """;
    const string ForCategory = $"""
        ORDER BY CASE WHEN {Fresh} AND {Unread} AND sl.groupId = 1 THEN 1 WHEN sl.groupId = 1 AND {Unread} THEN 2
            WHEN {Fresh} AND {Unread} AND sl.groupId != 1 THEN 3 WHEN sl.groupId != 1 AND {Unread} THEN 4
            WHEN p.isListening = 1 THEN 5 ELSE 6 END, s.orderBy, s.id
        """;
    const string OfOneLevel = $"ORDER BY CASE WHEN {Fresh} AND {Unread} THEN 1 WHEN {Unread} THEN 2 ELSE 3 END, s.orderBy, s.id";
    const string ForMedia = $"""
        ORDER BY CASE WHEN p.isCompleted = 1 THEN 3 WHEN {Fresh} THEN 1 ELSE 2 END, s.datePublish DESC, s.id
        """;
    const string Latest = "ORDER BY p.updatedAt DESC, s.id";

    public ListOrderTests()
    {
        // Level 7 is in no group.
        stage.Insert(Enumerable.Range(4, 3).Select(id => new StoryLevel { id = id, groupId = id < 6 ? 1 : 2 }));
        stage.Insert(Enumerable.Range(1, Items).SelectMany(RandomRows));
    }

    [Fact]
    public void Stories_come_in_the_order_of_their_ranks()
    {
        Expect($"{Stories} {ForLevel}", (skip, take) => Repository.GetStories(An, LevelOfGroupOne, skip, take));
        Expect($"{Stories} WHERE s.categoryId = 1 AND p.isFavorite {ForLevel}",
            (skip, take) => Repository.GetStories(An, LevelOfGroupOne, skip, take, 1, isFavoriteFilter: true));
        Expect($"{Stories} WHERE s.type = 2 AND s.name LIKE '%1%' {ForLevel}", (skip, take) =>
            Repository.GetRecommendedStories(An, LevelOfGroupOne, skip, take, [Manager.Home.Story.StoryType.Animation], " 1"));
        Expect($"{Stories} WHERE s.levelId = 7 {OfOneLevel}", (skip, take) => Repository.GetStoriesByLevelId(An, 7, skip, take));
        Expect($"{Stories} WHERE s.categoryId = 2 {ForCategory}",
            (skip, take) => Repository.GetStoriesByCategory(An, 2, LevelOfGroupOne, skip, take));
        Expect($"{Stories} WHERE p.isListening {Latest}", (skip, take) => Repository.GetRecentlyReadStories(An, skip, take));
        Expect($"{Stories} WHERE s.isDownloaded ORDER BY s.orderBy, s.id",
            (skip, take) => Repository.GetDownloadedStories(An, skip, take));
    }

    [Fact]
    public void Audio_books_and_videos_come_in_the_order_of_their_ranks()
    {
        Expect($"{Books} WHERE s.levelId = 5 {ForMedia}", (skip, take) => Repository.GetAudioBooksByLevelId(An, 5, skip, take));
        Expect($"{Books} WHERE p.isFavorite {ForMedia}",
            (skip, take) => Repository.GetAudioBooks(An, skip, take, isFavoriteFilter: true));
        Expect($"{Books} WHERE p.isCompleted {Latest}", (skip, take) => Repository.GetRecentlyReadAudioBooks(An, skip, take));
        Expect($"{Books} WHERE s.isDownloaded ORDER BY s.datePublish DESC, s.id",
            (skip, take) => Repository.GetDownloadedAudioBooks(An, skip, take));
        Expect($"{Videos} WHERE s.id NOT IN (3, 9) {ForMedia}",
            (skip, take) => Repository.GetVideosWithExclusions(An, [3, 9], skip, take));
        Expect($"{Videos} WHERE s.categoryId = 1 {ForMedia}",
            (skip, take) => Repository.GetVideosByCategoryId(An, 1, skip, take));
        Expect($"{Videos} WHERE p.isCompleted {Latest}", (skip, take) => Repository.GetRecentlyReadVideos(An, skip, take));
    }

    void Expect<T>(string sort, Func<int?, int?, DataPage<T>> list) where T : HomeItem
    {
        var expected = stage.Database.QueryGeneric(sort.Replace(":child", $"{An}").Replace(":since", $"{DaysAgo(7)}"))
            .ConvertAll(row => row.SafeInt("id"));
        var pages = Enumerable.Range(0, Items / PageSize + 2).Select(page => list(page * PageSize, PageSize)).ToList();

        Assert.True(expected.Count > PageSize, "The list is too short to tell anything.");
        Assert.Equal(expected, list(null, null).data.Select(item => item.id));
        Assert.Equal(expected, pages.SelectMany(page => page.data, (_, item) => item.id));
        Assert.All(pages, page => Assert.Equal(expected.Count, page.total));
    }

    static IEnumerable<object> RandomRows(int id)
    {
        var (level, category, date, number) = (Chance.Range(4, 8), Chance.Range(1, 3), AnyDay(), Items + 1 - id);
        yield return new Story
        {
            id = id, name = $"{id}", levelId = level, categoryId = category, datePublish = date, type = Chance.Range(1, 3),
            orderBy = Chance.Range(0, 40), isDownloaded = Toss(),
        };
        yield return new AudioBook { id = id, audioBookId = number, levelId = level, datePublish = date, isDownloaded = Toss() };
        yield return new Video { id = id, categoryId = category, datePublish = date };
        foreach (var child in ((int[])[An, Binh]).Where(_ => Chance.Range(0, 4) > 0))
        {
            var (done, loved, when) = (Toss(), Toss(), AnyDay());
            yield return new StoryProgress
            { storyId = id, profileId = child, isListening = done, isFavorite = loved, updatedAt = when };
            yield return new AudioBookProgress
            { audioBookId = number, profileId = child, isCompleted = done, isFavorite = loved, updatedAt = when };
            yield return new VideoProgress { videoId = id, profileId = child, isCompleted = done, updatedAt = when };
        }

        static bool Toss() => Chance.Range(0, 2) == 0;
        static long AnyDay() => DaysAgo(Chance.Range(0, 20));
    }
}

using Pivran.Manager.Home;
using Pivran.Manager.Home.Services;
using Pivran.Manager.Home.Story;
using Pivran.Manager.Home.Video;
using Pivran.Model;

namespace Pivran.Tests.Home;

public sealed class ContentRecordTests
{
    [Theory]
    [InlineData("""[{"w":"cat","ts":4,"te":6},{"w":"The","ts":0,"te":2}]""", "The cat")]
    [InlineData("""[{"w":"Those","ts":0,"te":2},{"w":"cat","ts":5,"te":20}]""", "Tho  cat")]
    [InlineData("""[{"w":"Hat","ts":null},{"w":"no","ts":-1,"te":3},{"w":"no","ts":3,"te":2}]""", "H")]
    [InlineData("""[{"w":" ","ts":0,"te":2},{"w":null}]""", "Stored")]
    [InlineData("", "Stored")]
    public void A_title_is_spelled_from_its_narration(string timings, string title) => Assert.Equal(title,
        new DataStory { Title = "Stored", TitleSyncData = WordSyncParser.ParseTitleSyncData(timings) }.GetDisplayTitle());

    [Theory]
    [InlineData(10, new int[0], 0)]
    [InlineData(13, new[] { 11 }, 4)]
    [InlineData(14, new[] { 11, 12, 13, 14 }, 4)]
    public void A_row_of_more_than_ten_stories_ends_with_a_tile_that_shows_the_rest(int count, int[] fromTheRest, int thumbnails)
    {
        var challenge = DataFeedSectionFactory.CreateEventModel([new("challenge", "tile"), null], "look_back");

        var row = DataFeedSectionFactory.CreateStoryForYouSection(Items<DataStory>(count), challenge).Items;

        var shown = row.OfType<SeeMoreModel>().SelectMany(tile => tile.StoriesToGetThumbnails)
            .Select(story => int.Parse(story.Id)).ToList();
        Assert.Equal((challenge, 10, thumbnails), (row[0], row.OfType<DataStory>().Count(), shown.Distinct().Count()));
        Assert.Equal(fromTheRest, shown.Where(id => id > 10).Order());
        Assert.Null(challenge.GetActiveEvent());
    }

    [Fact]
    public void A_search_row_offers_to_see_all_only_when_it_leaves_something_out()
    {
        Assert.Equal(default, DataFeedSectionFactory.CreateVideoSection(Items<DataVideo>(10), "fox").SeeAllRequest);
        Assert.Equal(
            new ContentListRequest
            {
                HeaderSectionTitle = "tarnel.homeQZ.video", ContentType = ContentType.Video,
                FilterType = ContentListType.BySearchQuery, SearchQuery = "fox", ShowSearchBar = true,
            },
            DataFeedSectionFactory.CreateVideoSection(Items<DataVideo>(11), "fox").SeeAllRequest);
    }

    [Theory]
    [InlineData(" TOTAL ", 0, AIGenStoryQuotaMode.Total, 0)]
    [InlineData("weekly", null, AIGenStoryQuotaMode.Daily, 5)]
    [InlineData(null, 3, AIGenStoryQuotaMode.Daily, 3)]
    public void A_quota_is_daily_unless_it_says_total(string? mode, int? limit, AIGenStoryQuotaMode expected, int effective)
    {
        var quota = AIGenStoryQuota.FromDto(new() { Mode = mode, Limit = limit, DailyLimit = 5, ResetAt = "soon" });

        Assert.Equal((expected, effective, DateTime.MinValue), (quota.Mode, quota.Limit, quota.ResetAt));
    }

    static List<T> Items<T>(int count) where T : DataContentItem, new() =>
        [.. Enumerable.Range(1, count).Select(id => new T { Id = $"{id}" })];
}

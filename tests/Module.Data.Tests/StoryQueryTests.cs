using Pivran.Data.Models.ORM;
using Pivran.DataRepository;
using Pivran.Manager.Home.Story;
using Pivran.Service.Helper;

namespace Pivran.Tests.Data;

public sealed class StoryQueryTests : DataTest
{
    // Levels A and B are one group, level H another.
    const int A = 4, B = 5, H = 11, Unknown = 99, Animals = 1, Food = 2;

    public StoryQueryTests() => stage.Insert(
        new StoryLevel { id = A, groupId = 1 }, new StoryLevel { id = B, groupId = 1 }, new StoryLevel { id = H, groupId = 2 },
        new Author { id = 1, name = "Mai" }, new Author { id = 2, name = "Tom" },

        // In catalogue order, which is nearly the opposite of what a child of level A should see.
        Story(8, "lost", Unknown),
        Story(7, "read", A, days: 1),
        Story(6, "far", H, type: StoryType.Video),
        Story(5, "near", B),
        Story(4, "cake's", A, Food),
        Story(3, "newFar", H, days: 7),
        Story(2, "newNear", A, days: 0, type: StoryType.Icon),
        Story(1, "readLater", A, Food),

        new StoryProgress { storyId = 7, profileId = An, isListening = true, isFavorite = true, updatedAt = 10 },
        new StoryProgress { storyId = 1, profileId = An, isListening = true, updatedAt = 20 },
        new StoryProgress { storyId = 5, profileId = An, isFavorite = true, isSpeaking = true },
        new StoryProgress { storyId = 2, profileId = Binh, isListening = true, isFavorite = true });

    static readonly Dictionary<string, Func<int?, int?, DataStories>> Lists = new()
    {
        ["level A"] = (offset, limit) => Repository.GetStories(An, A, offset, limit),
        ["level H"] = (offset, limit) => Repository.GetStories(An, H, offset, limit),
        ["unknown level"] = (offset, limit) => Repository.GetStories(An, Unknown, offset, limit),
        ["other child"] = (offset, limit) => Repository.GetStories(Binh, A, offset, limit),
        ["food"] = (offset, limit) => Repository.GetStories(An, A, offset, limit, Food),
        ["favourites"] = (offset, limit) => Repository.GetStories(An, A, offset, limit, isFavoriteFilter: true),
        ["all filters"] = (offset, limit) => Repository.GetStories(An, A, offset, limit, Animals, "nea", true),
        ["no types"] = (offset, limit) => Repository.GetRecommendedStories(An, A, offset, limit, [], "far"),
        ["two types"] = (offset, limit) =>
            Repository.GetRecommendedStories(An, A, offset, limit, [StoryType.Video, StoryType.Icon]),
        ["only level A"] = (offset, limit) => Repository.GetStoriesByLevelId(An, A, offset, limit),
        ["topic for A"] = (offset, limit) => Repository.GetStoriesByCategory(An, Animals, A, offset, limit),
        ["topic"] = (offset, limit) => Repository.GetStoriesByCategory(An, Animals, null, offset, limit),
        ["recent"] = (offset, limit) => Repository.GetRecentlyReadStories(An, offset, limit),
        ["downloaded"] = (offset, limit) => Repository.GetDownloadedStories(An, offset, limit),
    };

    [Fact]
    public void Where_no_film_plays_the_stories_that_are_films_come_last()
    {
        (MediaFramework.Current, Ffmpeg.Location) = (new FfmpegFramework(), null);

        Assert.Equal("newFar newNear near cake's read readLater lost far", Titles(Lists["level H"](null, null)));
        Assert.Equal("lost far", Titles(Lists["level H"](6, 3)));
        Assert.Equal("newNear far", Titles(Lists["two types"](null, null)));
    }

    [Theory]
    [InlineData("level A", "newFar newNear near cake's far read readLater lost")]
    [InlineData("level H", "newFar newNear far near cake's read readLater lost")]
    [InlineData("unknown level", "newFar newNear far near cake's read readLater lost")]
    [InlineData("other child", "read newFar near cake's readLater far newNear lost")]
    [InlineData("food", "cake's readLater")]
    [InlineData("favourites", "near read")]
    [InlineData("all filters", "near")]
    [InlineData("no types", "newFar far")]
    [InlineData("two types", "newNear far")]
    [InlineData("only level A", "newNear cake's read readLater")]
    [InlineData("topic for A", "newNear near newFar far read lost")]
    [InlineData("topic", "newFar newNear far near read lost")]
    [InlineData("recent", "readLater read")]
    [InlineData("downloaded", "lost far cake's newNear")]
    public void Each_list_has_its_order_whole_and_page_by_page(string list, string expected)
    {
        var titles = expected.Split(' ');

        Assert.Equal(expected, Titles(Lists[list](null, null)));
        Assert.Equal(expected, Titles(Lists[list](1, null)));
        Assert.Equal(expected, Titles(Lists[list](null, 1)));
        for (var offset = 0; offset <= titles.Length + 1; offset++)
        {
            var page = Lists[list](offset, 3);
            Assert.Equal((string.Join(' ', titles.Skip(offset).Take(3)), titles.Length), (Titles(page), page.total));
        }
    }

    [Theory]
    [InlineData("  NEAR ", 2)]
    [InlineData("   ", 8)]
    [InlineData("e's", 1)]
    [InlineData("Cakes", 1)]
    [InlineData("?", 0)]
    [InlineData("cake\u2019s!", 1)]
    [InlineData("' OR 1 = 1 --", 0)]
    public void A_search_is_trimmed_and_never_changes_the_statement(string term, int found) =>
        Assert.Equal(found, Repository.GetStories(An, A, searchTerm: term).data.Count);

    [Fact]
    public void A_story_is_new_for_exactly_seven_days_or_until_this_child_has_read_it()
    {
        IEnumerable<string> New(DataStories stories) => stories.data.Where(story => story.isNew).Select(story => story.title);

        Assert.Equal(["newFar", "newNear"], New(Repository.GetStories(An, A)));
        Assert.Empty(New(Repository.GetDownloadedStories(An)));

        stage.UtcNow += TimeSpan.FromSeconds(1);
        Assert.Equal(["newNear"], New(Repository.GetStories(An, A)));
    }

    [Fact]
    public void A_story_reaches_the_screen_with_its_authors_and_the_active_childs_flags()
    {
        Assert.Equivalent(
            new
            {
                Id = "7",
                StoryId = "107",
                Title = "read",
                ThumbnailUrl = "7.png",
                WrittenBy = "Mai",
                IllustratedBy = "Tom",
                Level = Manager.Home.StoryLevel.A,
                StoryType = StoryType.Static,
                BundleFileName = "7.bundle",
                TitleAudioPath = "",
                IsCompleted = true,
                IsFavourite = true,
                IsNew = false,
                IsDownloaded = false,
                HasTitleSyncData = false,
            },
            DataMappingHelper.MapStoryItemToDataStory(Repository.GetStoryDetailById(7)!));

        SwitchTo(Binh);
        Assert.True(Repository.GetStoryDetailById(7) is { isCompleted: false, isFavorite: false, isNew: true });
        Assert.Null(Repository.GetStoryDetailById(107));
    }

    [Fact]
    public void The_reading_challenge_has_its_own_stories_without_progress()
    {
        stage.Insert(
            new ReadingChallengeStory { id = 1, orderBy = 2, isDownloaded = true },
            new ReadingChallengeStory { id = 7, orderBy = 1, writentAuthorId = 1 });

        Assert.Equal([(7, "Mai", false, false), (1, "", true, false)],
            Repository.GetReadingChallengeStories()
                .Select(story => (story.id, story.authorName, story.isDownloaded, story.isCompleted)));
    }

    [Fact]
    public void Small_questions_answer_nothing_instead_of_failing()
    {
        stage.Insert(new Story { id = 9, categoryId = 0 });
        Assert.Equal([Animals, Food], Repository.GetStoryCategoryIds());
        Assert.Equal(("Tom", ""), (Repository.GetAuthorNameById(2), Repository.GetAuthorNameById(3)));

        stage.Database.Execute("DROP TABLE Story");
        Assert.Empty(Repository.GetStoryCategoryIds());
        Assert.ThrowsAny<Exception>(() => Repository.GetStories(An, A));
    }

    [Theory]
    [InlineData(7, 0, 7)]
    [InlineData(0, 107, 7)]
    [InlineData(50, 107, 0)]
    [InlineData(0, 0, 0)]
    public void The_host_can_ask_for_a_story_by_either_number(int id, int qz1Id, int found)
    {
        stage.HostSends("verify_story", new { id, qz1Id });

        var reply = Assert.Single(stage.Host.Payloads("verify_story"));
        Assert.Equal((found > 0, found, true), ((bool)reply["valid"]!, (int)reply["id"]!, (bool)reply["success"]!));
    }

    static Story Story(int id, string name, int level, int category = Animals, int days = 30,
        StoryType type = StoryType.Static) => new()
        {
            id = id, storyId = 100 + id, name = name, levelId = level, categoryId = category, orderBy = 10 - id, type = (int)type,
            datePublish = DaysAgo(days), isDownloaded = id % 2 == 0, coverPath = $"{id}.png", fileBundle = $"{id}.bundle",
            writentAuthorId = 1, illustratedAuthorId = 2,
        };
}

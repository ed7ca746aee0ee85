using Pivran.Course;
using Pivran.Data.Models.ORM;
using Pivran.Manager.Home.Story;
using Pivran.Support;
using Pivran.Support.Tooltips;

namespace Pivran.Tests.Home;

public sealed class StoryGridTests : StoryHomeTest
{
    [Theory]
    [InlineData(3)]
    [InlineData(40)]
    [InlineData(47)]
    public void Scrolling_brings_every_story_once_and_leaves_no_blank_row(int count)
    {
        Open(Many(count));
        Assert.Equal(Math.Min(count, 20), Shelved.Length);

        ScrollToEnd();

        Assert.Equal(Enumerable.Range(1, count), Shelved);
        Assert.Equal((count + 3) / 4, Shelves.Count);
        Assert.Equal((count - 1) % 4 + 1, Book(count - 1).Parent!.GetAllInChildren<RowCellViewStory>().Count);
        stage.ExpectNoErrors();
    }

    [Fact]
    public void Of_two_levels_that_are_touched_together_the_last_fills_the_shelves()
    {
        Open([.. Many(30), .. Enumerable.Range(31, 30).Select(id => Story(id, LevelF))]);

        Home.OnLevelSelected(new() { Level = LevelA });
        Home.OnLevelSelected(new() { Level = LevelF });
        stage.Advance(1);
        ScrollToEnd();

        Assert.Equal(Enumerable.Range(31, 30), Shelved);
    }

    [Fact]
    public void A_fling_runs_on_through_a_new_page_and_opens_no_story()
    {
        var buttons = stage.Hear<ButtonChannel>();
        Open(Many(60));

        stage.Drag(stage.PointOf(Book(4)), stage.PointOf(Book(4)) + new Vector2(0, 500), seconds: 0.1);
        stage.Until(() => Shelved.Contains(40), seconds: 2);
        var position = Shelves.ScrollPosition;
        stage.Advance(0.2);

        Assert.True(Shelves.ScrollPosition > position + 50);
        Assert.DoesNotContain(buttons, button => button.TypeOfButton == TypeButton.StoryClick);
    }

    [Fact]
    public void Books_show_their_level_and_whether_they_are_new_read_or_made_by_AI()
    {
        Story fresh = Story(1), made = Story(2, LevelF), freshButRead = Story(3);
        (fresh.datePublish, made.type, freshButRead.datePublish) = (Clock.UnixSeconds, (int)StoryType.AI, Clock.UnixSeconds);
        Open(fresh, made, freshButRead,
            new StoryProgress { storyId = 3, profileId = ScriptedHost.ProfileId, isListening = true });
        Home.ShowPlaceholders(1);

        Assert.Equal(["A TagNew", "F TagAI", "A TagCompleted", " "], Enumerable.Range(0, 4).Select(Tags));
        Assert.False(stage.CanTap(Book(3)));

        string Tags(int place) => Book(place).Find("LevelTagText")!.Require<Text>().Value + " " +
            string.Concat(Book(place).Find("Look")!.Children.Where(part => part.ActiveSelf && part.Name.StartsWith("Tag"))
                .Select(tag => tag.Name));
    }

    [Theory]
    [InlineData(StoryType.Static, false, 2)]
    [InlineData(StoryType.Static, true, 3)]
    [InlineData(StoryType.AI, true, 1)]
    public void A_tap_on_a_book_is_reported_and_asks_for_its_detail(StoryType type, bool hasActivity, int total)
    {
        var story = Story(7);
        story.type = (int)type;
        Open(story, new Pivran.Data.Models.ORM.Game { id = 1 },
            new StoryActivity { activityId = 1, lessonId = hasActivity ? 7 : 8, gameId = 1 });
        var requests = stage.Hear<StateChannel>();

        stage.Tap(Book(0));

        Assert.Equal(new(StateName.StoryDetail, StateStatus.Start, Stories.GetById("7")), requests.First());
        var report = Assert.Single(stage.Host.Events("qz_learn_start"));
        string Value(string name) => (string)report.SelectTokens($"$..{name}").First()!;
        Assert.Equal(("4", "7", "1007", $"{total}"), (Value("level_id"), Value("lesson_id"), Value("item_id"), Value("total")));
    }

    [Fact]
    public void The_arrow_appears_below_the_first_shelf_and_leads_back_to_the_tooltips_story()
    {
        Open(Many(60));
        Assert.False(stage.CanTap("ToTop"));

        ScrollToEnd();
        Assert.Null(TooltipTarget.GetTarget("home_first_story"));
        stage.Tap("ToTop");
        stage.Advance(1);

        Assert.Equal(0, Shelves.ScrollPosition);
        Assert.False(stage.CanTap("ToTop"));
        Assert.Same(Book(0), TooltipTarget.GetTarget("home_first_story")?.Owner);
        Assert.Single(Shelves.Owner.GetAllInChildren<TooltipTarget>(includeInactive: true));
    }

    [Fact]
    public void A_header_has_a_row_of_its_own_and_outlasts_the_removal_of_stories()
    {
        Open(Many(5));
        var grid = Shelves.Owner.Require<ControllerStory>();

        grid.LoadData(grid.GetAllStories(), "tarnel.homeQZ.story");
        stage.Step();
        Assert.Equal((3, "Stories"), (Shelves.Count, TextOf("Header/Title")));
        Assert.Same(stage.Shown("Cell 1/Book1"), TooltipTarget.GetTarget("home_first_story")?.Owner);
        Assert.Single(stage.Shown("Cell 5").GetAllInChildren<RowCellViewStory>());

        Assert.Equal(["1", "2", "3", "4", "5"], grid.RemoveStoriesByIds(["5", "4", "3", "2", "1"]).Select(story => story.Id));
        Assert.Equal(1, Shelves.Count);
    }

    [Fact]
    public void A_cover_that_comes_late_or_not_at_all_never_shows_on_another_story()
    {
        using var server = TestServer.Empty();
        server.Faults.Add(new("slow.svg") { DelayMilliseconds = 200 });
        Open();
        var lost = server.Url("lost.svg");

        Home.SetStories([Covered(server, "slow", 30), Covered(server, "slow", 30)]);
        Home.SetStories([Covered(server, "quick", 60), new DataStory { Id = "2", ThumbnailUrl = lost }]);
        stage.Advance(30);

        Assert.Equal(60, Cover(0).Texture!.Width);
        Assert.Equal("book-blank", Path.GetFileName(Cover(1).Sprite!.Name));
        stage.ExpectLogged($"[RowCellViewStory] Error in downloading thumbnail image url: '{lost}': ");
    }

    [Fact]
    public void A_cover_that_has_not_come_is_asked_for_again_when_the_child_comes_back()
    {
        using var server = TestServer.Empty();
        server.Faults.Add(new("cover.svg") { Status = 404 });
        Open();
        Home.SetStories([Covered(server, "cover", 60)]);
        stage.Advance(30);
        server.Faults.Clear();

        ComeBack();
        stage.Until(() => Cover(0).Texture?.Width == 60);

        // The place belongs to another story by now.
        Home.SetStories([Covered(server, "next", 30)]);
        stage.Until(() => Cover(0).Texture?.Width == 30);
        ComeBack();
        stage.Advance(1);
        Assert.Equal(30, Cover(0).Texture!.Width);

        void ComeBack()
        {
            var screen = Home.Owner;
            screen.SetActive(false);
            screen.SetActive(true);
        }
    }

    [Fact]
    public void Covers_scrolled_far_away_are_freed_and_come_back_when_they_are_needed()
    {
        using var server = TestServer.Empty();
        Open();
        Home.SetStories([.. Enumerable.Range(1, 120).Select(id => Covered(server, $"{id}", 328))]);
        stage.Advance(0.1);
        var first = Cover(0).Texture;

        while (Shelves.NormalizedPosition < 1)
        {
            Shelves.ScrollPosition += 700;
            stage.Advance(0.1);
        }

        Assert.True(first.IsMissing());
        Shelves.ScrollPosition = 0;
        stage.Advance(0.1);
        Assert.All(Enumerable.Range(0, 8), place => Assert.Equal(328, Cover(place).Texture.OrNull()?.Width));
        Assert.Single(server.Requests, request => request.Path.EndsWith("/1.svg"));
    }

    static DataStory Covered(TestServer server, string name, int size) => new()
    {
        Id = name,
        ThumbnailUrl = server.Put($"{name}.svg", System.Text.Encoding.UTF8.GetBytes(
            $"""<svg xmlns="http://www.w3.org/2000/svg" width="{size}" height="{size}"><circle r="20"/></svg>""")),
    };

    Image Cover(int place) => Book(place).Find("ThumbnailImage")!.Require<Image>();
}

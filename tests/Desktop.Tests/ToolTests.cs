using System.IO.Compression;
using System.Text;
using Newtonsoft.Json.Linq;
using Pivran.Config;
using Pivran.Manager.Home;
using Pivran.Manager.Home.Lesson;
using Pivran.Manager.Home.Story;
using Pivran.Manager.Loading;
using Pivran.Manager.Story.AIStory;
using Pivran.Manager.StoryTool;
using Pivran.Service.Helper;
using Pivran.Support;
using Pivran.Tools;
using Pivran.User;

namespace Pivran.Desktop.Tests;

/// <summary>The developers' scenes, opened from the scene browser against the real server.</summary>
public sealed class ToolTests : IDisposable
{
    const string Picnic = "A Pig at Zur's Picnic";

    readonly TestServer server = TestServer.WithLibrary();
    readonly Stage stage = new();

    public void Dispose()
    {
        stage.Dispose();
        server.Dispose();
    }

    [Fact]
    public void The_story_tool_finds_nothing_wrong_in_the_library()
    {
        var count = OpenStoryTool().AllStories.Count;
        stage.Tap("TestAll");
        stage.Until(() => stage.CanTap("TestAll"), seconds: 600);

        Assert.Equal($"TOTAL STORIES TESTED {count}/{count} - failed: 0 - errors: 0",
            stage.Shown("Verdict").Require<Text>().PlainValue);
        Assert.False(Directory.Exists(StoryToolReportLogger.REPORT_ROOT_PATH));
        Assert.Equal(1, Clock.TimeScale);
        stage.ExpectNoErrors();
    }

    [Fact]
    public void The_story_tool_opens_every_kind_of_story_and_comes_back()
    {
        foreach (var story in OpenStoryTool().AllStories.DistinctBy(story => story.StoryType))
        {
            Search("Search", $" {story.Title.ToUpperInvariant()} ");
            stage.Tap($"Title: {story.Title}");
            stage.Until(() => stage.CanTap("CloseStory"));
            stage.Tap("CloseStory");
            stage.Until(() => stage.CanTap("TestAll"));
        }

        stage.ExpectNoErrors();
    }

    [Fact]
    public void The_mock_AI_story_plays_its_activities_as_pages_of_their_own()
    {
        stage.UnplugMicrophone();
        Open("AIStoryMock");
        stage.Until(() => World.Find<StoryPage>() is not null);
        var book = World.Find<AIStoryBookController>()!;
        stage.Advance(0.5);
        Swipe();
        stage.Advance(5);
        stage.Tap("Answer2");
        stage.Advance(3);
        Assert.Equal(1, book.CurrentPaper);

        stage.Tap("Answer1");
        stage.Until(() => book.CurrentPaper == 2);
        stage.Advance(2);
        Swipe();
        stage.Until(() => book.CurrentPaper == 4);
        stage.ExpectLogged("OnErrorRecord");

        void Swipe() => stage.Drag(new Vector2(1500, 500), new Vector2(700, 500));
    }

    [Fact]
    public void A_thing_to_tap_on_a_page_of_its_own_waits_for_its_question_and_then_turns_the_page()
    {
        Open("AIStoryMock");
        stage.Until(() => World.Find<StoryPage>() is not null);
        var book = World.Find<AIStoryBookController>()!;
        stage.Advance(0.5);
        var next = book.GetPage(1)!.PageData;
        next.PageType = AIPageType.SpecialInteraction;
        next.SpecialInteractionActivity = new()
        {
            InteractiveObjectSprite = World.FindAll<Image>().First(image => image.Sprite is not null).Sprite,
            InteractiveObjectPosition = new(850, 384),
            CharacterIntroAudio = Stage.Clip("question", 2),
            FeedbackAudio = Stage.Clip("praise", 1),
        };
        stage.Await(book.ReadingModeController.RequestReplay());

        stage.Drag(new Vector2(1500, 500), new Vector2(700, 500));
        stage.Until(() => book.GetCurrentPage() is SpecialInteractionPage);
        stage.Until(() => stage.Sounds.Contains("question"));
        Assert.False(stage.CanTap("Hotspot"));

        stage.TapWhenThere("Hotspot");
        stage.Until(() => book.CurrentPaper == 2);
        stage.ExpectSound("praise");
        stage.ExpectNoErrors();
    }

    [Fact]
    public void A_planted_overflow_and_a_missing_icon_are_reported_with_their_pages()
    {
        var story = OpenStoryTool().AllStories.Single(story => story.Title == Picnic);
        stage.Await(StoryToolController.EnsureStoryDownloadedAsync(story));
        Rewrite(story, (name, json) =>
        {
            if (name.EndsWith("_page_7.json"))
                json["text"]![1]!["boundingbox"] = "{{1600, 609}, {505, 148}}";

            if (json["image"] is JArray and [JObject picture] && $"{picture["link"]}" == "apple.svg")
                picture["link"] = "no-apple.svg";
        });

        Search("Search", "picnic");
        stage.Tap("TestMode");
        stage.Tap($"Title: {Picnic}");
        var file = Path.Combine(StoryToolReportLogger.REPORT_ROOT_PATH, $"{story.StoryId}_{story.Id}_{Picnic}.json");
        stage.Until(() => File.Exists(file) && stage.CanTap("TestAll"));

        var reports = JArray.Parse(File.ReadAllText(file));
        Assert.Equal(["Text Crop", "Icon Missing"], reports.Select(report => $"{report["test_type"]}"));
        var page = Assert.Single(reports[0]["page_has_issues"]!);
        var overflow = Assert.Single(page["issues"]!);
        Assert.Equal((7, 1, "Right"), ((int)page["page_number"]!, (int)overflow["block"]!, $"{overflow["outside"]}"));
        var icon = Assert.Single(reports[1]["issues"]!);
        Assert.Equal((2, "expected 1 icon(s) from server data, found 0"), ((int)icon["page"]!, $"{icon["reason"]}"));
    }

    [Theory]
    [InlineData("A/B", "A_B"), InlineData(" ...Hello. ", "Hello"), InlineData("...", "untitled")]
    public void A_report_is_named_after_its_story(string title, string name)
    {
        StoryToolReportLogger.SaveReports(new() { StoryId = "12", Id = "7", Title = title }, ["{}", "{}"]);
        StoryToolReportLogger.SaveReports(new() { Title = new('ก', 200) }, ["{}"]);

        Assert.Equal("[{},{}]", File.ReadAllText(Path.Combine(StoryToolReportLogger.REPORT_ROOT_PATH, $"12_7_{name}.json")));
    }

    [Fact]
    public void The_game_tool_plays_an_activity_of_the_server_and_fetches_it_only_once()
    {
        Open("GameTool");
        stage.Until(() => stage.CanTap("Open question"));
        Search("GameSearch", "SHARK");
        stage.Until(() => !stage.CanTap("Open question"));
        stage.Tap("Feed the shark");
        stage.TapWhenThere("Name : Feed the shark");

        var requests = 0;
        foreach (var visit in new[] { 1, 2 })
        {
            stage.Until(() => stage.CanTap("ActivitySearch"));
            requests = server.Requests.Count;
            stage.Tap("Feed the shark: m, a, n");
            stage.Until(() => stage.CanTap("AllGames"));
            stage.Advance(8);
            Assert.NotNull(World.Find<GameFSMSystem>()!.CurrentStateName);
            stage.Tap("Back");
            Assert.Null(World.Find<GameManager>());
        }

        Assert.Equal(requests, server.Requests.Count);
        stage.ExpectNoErrors();
    }

    [Fact]
    public void The_game_tool_says_so_when_a_game_cannot_play_the_activity_of_another()
    {
        Open("GameTool");
        stage.TapWhenThere("Compare and contrast");
        stage.TapWhenThere("Name : Open question");
        stage.TapWhenThere("Open question: A Picnic");
        stage.Until(() => World.Find("Unplayable") is { ActiveInHierarchy: true });

        Assert.Null(World.Find<GameManager>());
        Assert.True(stage.CanTap("Open question: A Picnic"));
        stage.ExpectLogged("This content cannot be played");
    }

    [Fact]
    public void The_mock_home_leads_through_its_tabs_to_a_lesson_list_with_locks_and_levels()
    {
        Open("MockHome");
        stage.TapWhenThere("VideosTab");
        stage.TapWhenThere("LessonsTab");
        stage.TapWhenThere("Phonics");
        stage.Until(() => stage.CanTap("Lesson1"));

        var lessons = World.Find<ControllerLessonList>()!.Items;
        var firstOpen = lessons.FindIndex(lesson => !lesson.IsCompleted);
        Assert.All(lessons.Index(), each => Assert.Equal(each.Index > firstOpen, each.Item.IsLocked));
        stage.Tap("Lesson1");
        stage.ExpectLogged("OnContentItemClicked Phonics Lesson 1");

        stage.Tap("Level");
        stage.Until(() => World.FindAll<LevelSelectionButton>().Count == 3);
        stage.Advance(0.5);
        Assert.Empty(World.FindAll<AllLevelToggle>());
        stage.Tap(World.FindAll<LevelSelectionButton>()[2].Owner);
        stage.Until(() => World.Find<ControllerLessonList>()!.Items[0].Title == "Phonics Lesson 3");
        stage.ExpectNoErrors();
    }

    [Fact]
    public void A_simulated_load_shows_the_loading_screen_and_hides_it_when_it_is_over()
    {
        Open("LoadingScreenTest");
        stage.Until(() => LoadingSceneHelper.Instance.IsReady());
        stage.Tap("Start");
        stage.Advance(5.3);
        Assert.True(LoadingSceneHelper.Instance.IsVisible());
        Assert.True(stage.CanTap("Hide"));
        stage.Until(() => !LoadingSceneHelper.Instance.IsVisible(), seconds: 2);
    }

    [Fact]
    public void Blanks_get_their_box_and_a_word_is_found_behind_tags()
    {
        Open("InteractionTests");
        stage.Advance(5.2);
        stage.Drag("Duck", new Vector2(700, 300));

        var blanks = stage.Shown("Blanks").Require<Text>();
        var letter = blanks.Characters[blanks.PlainValue.IndexOf('o', blanks.PlainValue.IndexOf('['))];
        Assert.True(stage.Shown("DottedBox_box").WorldBounds.Contains(blanks.Owner.ToWorld(letter.Box.Center)));
        var gap = stage.Shown("Gap").Require<Text>();
        var middle = gap.Owner.ToWorld(gap.Characters[gap.PlainValue.IndexOf('x') + 5].Box.Min);
        Assert.Equal(middle.X, stage.Shown("Apple").Position.X, tolerance: 0.05);
    }

    [Fact]
    public void The_development_home_shows_a_feed_and_the_challenge_without_a_host()
    {
        Open("DevelopmentHome");
        stage.Until(() => Initialzer.Instance.CourseDataManager is not null);
        stage.Tap("ShowFeed");
        stage.Until(() => stage.CanTap("Story 1"));
        stage.Tap("Challenge");
        stage.Until(() => World.Find<Manager.ReadingChallenge.ChallengeController>() is not null);
        stage.ExpectNoErrors();
    }

    [Theory]
    [InlineData("ServiceTests", "Infor : 5 - Player_5 - 500"), InlineData("StoryTestScreen", "A Pig at Zur's Picnic (Icon)")]
    [InlineData("ServiceTests", "Đã thêm người chơi mới: Zur", "AddPlayer")]
    [InlineData("GameItemTest", "Tổng số lesson: 7", "Choose the answer")]
    public void A_tester_shows_its_result(string scene, string result, string? button = null)
    {
        Open(scene);
        if (button is not null)
            stage.TapWhenThere(button);
        stage.Until(() => World.FindAll<Text>().Exists(text => text.Value.Contains(result)));

        Assert.DoesNotContain(stage.Logged, entry => entry.Level == LogLevel.Exception);
    }

    [Fact]
    public void Themed_elements_take_the_default_theme_and_keep_their_movement_or_hide()
    {
        Open("ThemeTest");
        stage.Until(() => World.Find("Pet") is { ActiveInHierarchy: true });
        stage.Step(2);

        Assert.Equal("duck", stage.Shown("Pet").Require<Image>().Sprite!.Name);
        foreach (var (name, movement) in new[] { ("Dancer", "dance"), ("Greeter", "wave") })
        {
            var guide = stage.Shown(name).Require<SkeletonGraphic>();
            Assert.Same(Catalogue.LoadNow<SkeletonData>("casie"), guide.Data);
            Assert.Equal((movement, true), (guide.State.GetCurrent(0)!.Animation.Name, guide.State.GetCurrent(0)!.Loop));
        }

        Assert.Equal(3, stage.Shown("Themed").Children.Count(element => element.ActiveSelf));
        stage.ExpectNoErrors();
    }

    [Theory]
    [InlineData("PopupNotEnoughRam", "ConfirmButton"), InlineData("PopupNotEnoughStorageSpace", "CloseButton")]
    [InlineData("PopupTutoring", "ConfirmButton"), InlineData("PopupSelectEmail", "CloseButton")]
    [InlineData("StoryLevelSelectionPopup", "CloseButton")]
    public void A_popup_opened_alone_stays_until_its_button_leads_back_to_the_list(string popup, string button)
    {
        Open(popup);
        stage.Until(() => stage.CanTap(button));
        stage.Advance(1);
        stage.Tap(button);

        stage.Until(() => stage.CanTap("Widgets"));
        Assert.Null(World.Find<PopupBase>());
        stage.ExpectNoErrors();
    }

    /// <summary>Changes the JSON files inside a downloaded story.</summary>
    static void Rewrite(DataStory story, Action<string, JObject> change)
    {
        var path = Path.Combine(StaticStorage.StoryDownload.Bundles, Path.GetFileName(story.BundleFileName)!);
        using var bundle = new ZipArchive(new MemoryStream(File.ReadAllBytes(path)));
        Files.Write(path, AssetContainer.Pack(bundle.Comment, bundle.Entries.Select(entry => (entry.FullName, Changed(entry)))));

        byte[] Changed(ZipArchiveEntry entry)
        {
            var bytes = CheckedZip.Read(entry);
            if (!entry.Name.EndsWith(".json"))
                return bytes;

            var json = JObject.Parse(Encoding.UTF8.GetString(bytes));
            change(entry.Name, json);
            return Encoding.UTF8.GetBytes(json.ToString());
        }
    }

    void Open(string scene)
    {
        stage.PackageManifest("1");
        stage.Await(SceneBrowser.Start(scene, Connect));
        stage.ExpectNoErrors();

        Task Connect()
        {
            ServerSettings.UseServer(server.Address);
            DevelopmentAccount.Use(TestServer.UserId, TestServer.Token);
            BrowserServices.Start();
            return Task.CompletedTask;
        }
    }

    StoryToolController OpenStoryTool()
    {
        Open("StoryTool");
        stage.Until(() => stage.CanTap("TestAll"));
        return World.Find<StoryToolController>()!;
    }

    void Search(string field, string text)
    {
        stage.Shown(field).Require<TextField>().Value = text;
        stage.Step(2);
    }
}

using Pivran.Config;
using Pivran.Course;
using Pivran.Data.Models.ORM;
using Pivran.Manager.Home.Story;

namespace Pivran.Tests.Content;

public sealed class LessonDownloadTests : ContentTest
{
    /// <summary>The shortest archive there is.</summary>
    static readonly string EmptyBundle = "PK\u0005\u0006".PadRight(22, '\0');

    readonly List<string> events = [];
    readonly List<float> progress = [];
    CourseLessonDownloadManager manager;
    string? failure;

    public LessonDownloadTests()
    {
        stage.Insert(Enumerable.Range(1, 5).Select(id => new Lesson { id = id }));
        manager = NewManager();
    }

    [Fact]
    public void A_lesson_brings_its_activities_words_stories_and_games_once()
    {
        PutGame(7);
        stage.Insert(new LessonActivity { lessonId = 1, gameId = 7 });
        object[] items =
        [
            Activity(PutActivity("a/b/act_12.zip", 1, 2)),
            new StoryDownloadItem(2, 9, PutVideoStory("s9.bundle"), StoryType.Video),
            "odd",
        ];
        Files.Write(Data("story/videos/story_9.mp4"), "of an earlier bundle");

        Download(1, items);

        Assert.Equal(["started 1", "completed 1 at 11"], events);
        Assert.Equal(
        [
            "activities/extracts/act_12/config.json", "activities/extracts/act_12/list_word.json", "activities/zips/act_12.zip",
            "words/1.bundle", "words/2.bundle", "words/sources.json",
        ], FilesIn("lessons"));
        Assert.Equal(["bundles/s9.bundle", "videos/story_9.mp4"], FilesIn("story"));
        Assert.Equal("high", File.ReadAllText(Data("story/videos/story_9.mp4")));
        Assert.Equal(["7_v1.zip"], FilesIn("Downloads/Games"));
        Assert.True(IsFlagged("Lesson", 1));
        Assert.Equal(["start lesson 1", "succeed lesson 1"], Operations());
        AssertRising(progress);
        AssertPasses(progress, 0.7f / 6, 0.7f / 3, 0.7f / 3 * 1.3f, 0.7f / 3 * 2, 0.7f, 1);
        Assert.Equal([(1, 11)], manager.DequeueRecentlyCompletedDownloads());
        Assert.Empty(manager.DequeueRecentlyCompletedDownloads());
        stage.ExpectLogged("Unknown download item type: String");

        var asked = server.Requests.Count;
        File.WriteAllText(Data("lessons/activities/extracts/act_12/stray"), "");
        Download(1, items);
        Assert.Equal("completed 1 at 11", events[^1]);
        Assert.Equal(asked, server.Requests.Count);
        Assert.DoesNotContain("activities/extracts/act_12/stray", FilesIn("lessons"));
        stage.ExpectNoErrors();
    }

    [Fact]
    public void Background_lessons_go_one_by_one_and_wait_while_the_child_waits_for_another()
    {
        CourseInstallConfig.DownloadStoryBundleBaseURL = hand.Address + "/";
        Ask(1, isPriority: false);
        Ask(2, isPriority: false);
        var first = hand.Next();
        Ask(3, isPriority: true);
        var tapped = hand.Next();
        Ask(1, isPriority: true);
        Ask(2, isPriority: true);
        Assert.Equal(["started 1", "started 3"], events);

        first.Answer(body: EmptyBundle);
        stage.Until(() => events.Contains("completed 1 at 11"));
        stage.Step(5);
        Assert.DoesNotContain("started 2", events);

        tapped.Answer(404);
        var second = hand.Next();
        Ask(4, isPriority: false);
        manager.ClearBackgroundQueue();
        second.Answer(body: EmptyBundle);
        Settle();

        Assert.Equal(["started 1", "started 3", "completed 1 at 11", "failed 3", "started 2", "completed 2 at 12"], events);
        Assert.Equal(["start lesson 3", "fail lesson 3"], Operations());
        Assert.Equal([(3, 13)], manager.DequeueRecentlyFailedOrCanceled());

        void Ask(int id, bool isPriority) =>
            manager.StartDownloadLesson(id, id + 10, [new StoryDownloadItem(1, id, $"{id}.bundle")], isPriority);
    }

    [Theory]
    [InlineData(true, "manual")]
    [InlineData(false, "background")]
    public void A_lesson_that_is_cut_off_fails_and_the_next_attempt_fetches_only_the_rest(bool isPriority, string kind)
    {
        object[] items =
            [Activity(PutActivity("a.zip", 1)), Activity(PutActivity("b.zip", 2, 5000)), Activity(PutActivity("c.zip"))];
        server.Faults.Add(new("w5000") { CutAfterBytes = 100 });

        Download(1, items, isPriority);

        Assert.Equal("Một hoặc nhiều file tải thất bại.", failure);
        Assert.Equal(["1.bundle", "2.bundle", "sources.json"], FilesIn("lessons/words"));
        Assert.False(IsFlagged("Lesson", 1));
        Assert.Equal(0, Asked("c.zip"));
        ExpectLostConnection("lesson", "b.zip", kind);
        Assert.Equal(isPriority ? ["start lesson 1", "fail lesson 1"] : [], Operations());

        server.Faults.Clear();
        Download(1, items);
        Assert.True(IsFlagged("Lesson", 1));
        Assert.Equal(Bundle(5000), File.ReadAllBytes(Data("lessons/words/5000.bundle")));
        Assert.Equal([1, 1, 1], [Asked("a.zip"), Asked("b.zip"), Asked("w2.")]);
    }

    [Fact]
    public void A_word_that_has_been_drawn_anew_replaces_the_one_on_the_device()
    {
        Download(1, [Activity(PutActivity("a.zip", 1, 2))]);
        server.Put("words/new.bundle", Bundle(100));
        server.Put("activities/b.zip", Zip(("list_word.json",
            Json(new object[] { new { id = 1, path_bundle = "new.bundle" }, new { id = 2, path_bundle = "w2.bundle" } }))));

        Download(2, [Activity("b.zip")]);
        Download(3, [Activity("b.zip")]);

        Assert.Equal(Bundle(100), File.ReadAllBytes(Data("lessons/words/1.bundle")));
        Assert.Equal([1, 1], [Asked("new."), Asked("w2.")]);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_word_whose_successor_does_not_arrive_whole_stays_and_is_renewed_the_next_time(bool isCutOff)
    {
        Download(1, [Activity(PutActivity("a.zip", 1))]);
        server.Put("activities/b.zip", Zip(("list_word.json",
            Json(new object[] { new { id = 1, path_bundle = "new.bundle" }, new { id = 2, path_bundle = "w2.bundle" } }))));
        server.Put("words/w2.bundle", Bundle(2));
        server.Put("words/new.bundle", isCutOff ? Bundle(5000) : Bytes("<html>Sign in</html>"));
        if (isCutOff)
            server.Faults.Add(new("new.") { CutAfterBytes = 100 });

        Download(2, [Activity("b.zip")]);
        Assert.False(IsFlagged("Lesson", 2));
        Assert.Equal(["1.bundle", "2.bundle", "sources.json"], FilesIn("lessons/words"));
        Assert.Equal(Bundle(1), File.ReadAllBytes(Data("lessons/words/1.bundle")));

        server.Faults.Clear();
        server.Put("words/new.bundle", Bundle(5000));
        Download(2, [Activity("b.zip")]);
        Assert.Equal(Bundle(5000), File.ReadAllBytes(Data("lessons/words/1.bundle")));
        Assert.Equal(1, Asked("w2."));
    }

    [Fact]
    public void The_files_of_a_lesson_that_the_child_waits_for_overtake_those_of_the_background()
    {
        const int slots = 15;
        CourseInstallConfig.DownloadWordBaseURL = CourseInstallConfig.DownloadStoryBundleBaseURL = hand.Address + "/";
        manager.StartDownloadLesson(
            1, 11, [Activity(PutActivity("a.zip", [.. Enumerable.Range(1, slots + 5)]))], isPriority: false);
        var underWay = hand.Next(slots);

        manager.StartDownloadLesson(2, 12, [new StoryDownloadItem(1, 9, "tapped.bundle")], isPriority: true);
        underWay[0].Answer(body: "word");

        Assert.Equal("/tapped.bundle", hand.Next().Target);
    }

    [Fact]
    public void What_a_killed_program_had_half_fetched_is_fetched_again()
    {
        object[] items = [Activity(PutActivity("a.zip", 300_000))];
        server.Faults.Add(new("w300000") { BytesPerSecond = 20_000, Times = 1 });
        manager.StartDownloadLesson(1, 11, items, isPriority: true);
        stage.Until(() => FilesIn("lessons/words").Count > 1);

        StartProgram();
        Assert.False(File.Exists(Data("lessons/words/300000.bundle")) || IsFlagged("Lesson", 1));
        manager = NewManager();
        Download(1, items);

        Assert.Equal(["300000.bundle", "sources.json"], FilesIn("lessons/words"));
        Assert.Equal(Bundle(300_000), File.ReadAllBytes(Data("lessons/words/300000.bundle")));
    }

    [Fact]
    public void A_cancelled_lesson_stops_after_the_file_under_way_and_can_be_started_again()
    {
        object[] items = [Activity(PutActivity("a.zip", 1)), Activity(PutActivity("b.zip"))];
        manager.StartDownloadLesson(1, 11, items, isPriority: true);
        manager.Downloads.Cancel(1);
        Settle();

        Assert.Equal(["started 1", "canceled 1"], events);
        Assert.Equal(["activities/zips/a.zip"], FilesIn("lessons"));
        Assert.Equal("abandoned", (string?)FailedOperation()["failure_reason"]);
        Assert.Equal([(1, 11)], manager.DequeueRecentlyFailedOrCanceled());

        Download(1, items);
        Assert.True(IsFlagged("Lesson", 1));
    }

    [Fact]
    public void Lessons_that_share_files_fetch_each_once_and_all_get_their_words()
    {
        PutGame(7);
        stage.Insert(Enumerable.Range(1, 4).Select(id => new LessonActivity { lessonId = id, gameId = 7 }));
        var story = new StoryDownloadItem(2, 9, PutVideoStory("s9.bundle"), StoryType.Video);
        var shared = Activity(PutActivity("shared.zip", 1, 2));

        for (var id = 1; id <= 4; id++)
            manager.StartDownloadLesson(
                id, 0, [shared, Activity(PutActivity($"own{id}.zip", 3, 3, 10 + id)), story], isPriority: true);
        Settle();

        Assert.Equal(4, manager.DequeueRecentlyCompletedDownloads().Count);
        Assert.Equal(7, FilesIn("lessons/words").Count(name => name.EndsWith(".bundle")));
        Assert.Distinct(server.Requests.Select(request => request.Path));
        Assert.All(progress, value => Assert.InRange(value, 0, 1));
        stage.ExpectNoErrors();
    }

    [Theory]
    [InlineData("nothing", "Dữ liệu tải xuống không hợp lệ hoặc rỗng.")]
    [InlineData("game", "Game download failed")]
    [InlineData("video", "Failed to download video for story 9")]
    public void A_lesson_fails_whole_when_something_of_it_is_missing(string missing, string message)
    {
        PutGame(7);
        stage.Insert(new LessonActivity { lessonId = 1, gameId = 7 });
        server.Faults.Add(new($"/{missing}s/") { Status = 404 });

        Download(1, missing == "nothing" ? [] : [new StoryDownloadItem(2, 9, PutVideoStory("s9.bundle"), StoryType.Video)]);

        Assert.Equal(message, failure);
        Assert.False(IsFlagged("Lesson", 1));
    }

    [Fact]
    public void A_lesson_that_is_deleted_while_it_downloads_does_not_count_as_downloaded()
    {
        PutGame(7);
        stage.Insert(new LessonActivity { lessonId = 1, gameId = 7 });
        manager.StartDownloadLesson(1, 11, [Activity(PutActivity("a.zip", 1))], isPriority: true);
        stage.Until(() => Asked("games") > 0);
        Files.Delete(Data("lessons"));
        Settle();

        Assert.False(IsFlagged("Lesson", 1));
    }

    [Fact]
    public void Listeners_that_throw_change_nothing_of_the_outcome()
    {
        manager.OnDownloadStarted += _ => throw new InvalidOperationException();
        manager.OnDownloadProgress += (_, _, _) => throw new InvalidOperationException();
        manager.OnDownloadCompleted += (_, _) => throw new InvalidOperationException();

        Download(1, [Activity(PutActivity("a.zip"))]);

        Assert.Equal(["started 1", "completed 1 at 11"], events);
        Assert.True(IsFlagged("Lesson", 1));
    }

    [Fact]
    public void The_check_of_a_downloaded_lesson_names_the_story_files_that_have_gone()
    {
        object[] items =
        [
            Activity(PutActivity("a.zip")), new StoryDownloadItem(2, 9, PutVideoStory("deep/s9.bundle"), StoryType.Video),
            new StoryDownloadItem(3, 8, PutVideoStory("s8.bundle"), StoryType.Static),
        ];
        Download(1, items);
        Assert.Empty(LessonStoryFilesValidator.GetMissingFiles([.. items, new StoryDownloadItem(4, 5, "", StoryType.Video)]));

        Files.Delete(Data("story"));

        Assert.Equal([Data("story/bundles/s9.bundle"), Data("story/videos/story_9.mp4"), Data("story/bundles/s8.bundle")],
            LessonStoryFilesValidator.GetMissingFiles(items));
    }

    [Fact]
    public void A_simulated_lesson_takes_twice_the_duration_for_each_activity_and_can_be_repeated()
    {
        var fake = new SceneObject("Fake").Add<CourseLessonDownloadFakeManager>();
        fake.OnDownloadProgress += (_, _, value) => progress.Add(value);
        fake.OnDownloadCompleted += (id, index) => events.Add($"completed {id} at {index}");
        fake.OnDownloadFailed += (id, _) => events.Add($"failed {id}");
        Settle();

        fake.StartFakeDownloadLesson(1, 11, ["a", "b"], duration: 1, isPriority: true);
        fake.StartFakeDownloadLesson(1, 12, ["a"], duration: 0, isPriority: true);
        stage.Advance(3.9);
        Assert.Empty(events);
        stage.Advance(0.2);
        fake.StartFakeDownloadLesson(1, 11, [], duration: 1, isPriority: true);

        Assert.Equal(["completed 1 at 11", "failed 1"], events);
        AssertRising(progress);
        AssertPasses(progress, 0.25f, 0.5f, 0.75f, 1);
        Assert.False(IsFlagged("Lesson", 1));
    }

    static ActivityDownloadItem Activity(string path) => new(1, path);

    CourseLessonDownloadManager NewManager()
    {
        var fresh = new CourseLessonDownloadManager();
        fresh.OnDownloadStarted += id => events.Add($"started {id}");
        fresh.OnDownloadProgress += (_, _, value) => progress.Add(value);
        fresh.OnDownloadCompleted += (id, index) => events.Add($"completed {id} at {index}");
        fresh.OnDownloadCanceled += id => events.Add($"canceled {id}");
        fresh.OnDownloadFailed += (id, _, message) =>
        {
            events.Add($"failed {id}");
            failure = message;
        };
        return fresh;
    }

    void Download(int id, object[] items, bool isPriority = true)
    {
        manager.StartDownloadLesson(id, id + 10, items, isPriority);
        Settle();
    }
}

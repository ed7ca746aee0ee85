using Pivran.Config;
using Pivran.Course;
using Pivran.Data.Models.ORM;
using Pivran.Manager.Home.Downloaded;
using Pivran.Manager.Home.Story;

namespace Pivran.Tests.Content;

public sealed class StoryDownloadTests : ContentTest
{
    readonly CourseStoryDownloadManager manager = new();
    readonly List<string> events = [];
    readonly List<StoryDownloadProgressChannel> bus;

    public StoryDownloadTests()
    {
        stage.Insert(new Story { id = 9 }, new ReadingChallengeStory { id = 9 }, new StoryActivity { lessonId = 9, gameId = 7 });
        PutGame(7);
        server.Put("stories/s9.bundle", Bundle(50_000));
        bus = stage.Hear<StoryDownloadProgressChannel>();
        manager.OnDownloadStarted += _ => events.Add("started");
        manager.OnDownloadCompleted += _ => events.Add("completed");
        manager.OnDownloadCanceled += _ => events.Add("canceled");
        manager.OnDownloadFailed += (_, message) => events.Add(message);
    }

    [Fact]
    public void A_story_started_twice_arrives_once_with_its_games_and_activities()
    {
        string[] activities = [PutActivity("a.zip", 1), PutActivity("b.zip")];
        manager.StartStoryDownload(9, "s9.bundle", activities, StoryType.Static, isPriority: false);
        Assert.Equal([new(9, DownloadStatus.Downloading, 0)], manager.GetAllActiveDownloadStates());
        Download("s9.bundle", activities);

        Assert.Equal(["started", "completed"], events);
        Assert.Distinct(server.Requests.Select(request => request.Path));
        Assert.Equal(["a.zip", "b.zip"], FilesIn("story/activities/zips"));
        Assert.Equal(["1.bundle", "sources.json"], FilesIn("story/words"));
        Assert.Equal(["7_v1.zip"], FilesIn("Downloads/Games"));
        Assert.True(IsFlagged("Story", 9) && IsFlagged("ReadingChallengeStory", 9) && DownloadedDirtyFlags.IsStoryDirty);
        AssertPasses(bus.Select(report => report.Progress), 1 / 3f, 1.3f / 3, 1.65f / 3, 2 / 3f, 2.65f / 3);
        Assert.Equal(new(9, 1, DownloadStatus.Success), bus[^1]);
        Assert.Equal(["start story 9", "succeed story 9"], Operations());
        Assert.Empty(manager.GetAllActiveDownloadStates());
    }

    [Fact]
    public void Downloads_that_no_course_names_any_more_are_removed_unless_there_is_no_course_at_all()
    {
        string[] bundles = ["challenge.bundle", "in-lesson.bundle", "old.bundle", "shelf.bundle", "shelf.bundle.1.tmp"];
        foreach (var name in bundles)
            Files.Write(Data($"story/bundles/{name}"), name);
        SupersededDownloads.Remove();
        Assert.Equal(bundles, FilesIn("story/bundles"));

        stage.Insert(new Story { id = 1, fileBundle = "shelf.bundle" },
            new ReadingChallengeStory { id = 1, fileBundle = "2026/challenge.bundle" },
            new LessonActivity { storyDataJson = "{\"file_bundle\":\"in-lesson.bundle\"}" });
        SupersededDownloads.Remove();
        Assert.Equal(bundles.Except(["old.bundle"]), FilesIn("story/bundles"));
    }

    [Fact]
    public void Activities_that_a_course_update_has_replaced_are_removed_with_what_was_unpacked_from_them()
    {
        foreach (var (owner, name) in ((string, string)[])[("story", "new"), ("story", "old"), ("lessons", "old")])
        {
            Files.Write(Data($"{owner}/activities/zips/{name}.zip"), name);
            Files.Write(Data($"{owner}/activities/extracts/{name}/config.json"), name);
            Files.Write(Data($"{owner}/activities/extracts/{name}.zip/config.json"), name);
        }

        stage.Insert(new StoryActivity { lessonId = 1, urlDownload = "2026/new.zip" });
        SupersededDownloads.Remove();

        Assert.Equal(["new.zip"], FilesIn("story/activities/zips"));
        Assert.Equal(["new", "new.zip"],
            Directory.GetDirectories(Data("story/activities/extracts")).Select(Path.GetFileName).Order());
        Assert.Equal(["old.zip"], FilesIn("lessons/activities/zips"));
    }

    [Fact]
    public void The_recording_of_an_audio_book_that_was_replaced_is_removed()
    {
        foreach (var name in (string[])["new book.mp3", "old.mp3"])
            Files.Write(Path.Combine(StaticStorage.AudioBookDownload.AudioFiles, name), name);

        stage.Insert(new AudioBook { id = 1, audioPath = "2026/new%20book.mp3?v=2" });
        SupersededDownloads.Remove();

        Assert.Equal(["new book.mp3"],
            Directory.GetFiles(StaticStorage.AudioBookDownload.AudioFiles).Select(Path.GetFileName));
    }

    [Fact]
    public void The_old_version_of_a_game_is_removed_after_a_course_update()
    {
        foreach (var name in (string[])["7_v0.zip", "7_v1.zip"])
            Files.Write(Data($"Downloads/Games/{name}"), name);

        SupersededDownloads.Remove();

        Assert.Equal(["7_v1.zip"], FilesIn("Downloads/Games"));
    }

    [Fact]
    public void A_video_story_without_activities_gets_its_video_and_no_games()
    {
        Download(PutVideoStory("v.bundle"), null, StoryType.Video);

        Assert.Equal("high", File.ReadAllText(VideoStoryBundleHelper.GetSavedVideoPath(9)!));
        Assert.Equal(1.1f, bus.Max(report => report.Progress), 0.001f);
        Assert.Equal(0, Asked("games"));
    }

    [Fact]
    public void The_video_of_an_earlier_bundle_goes_and_that_of_the_present_one_stays()
    {
        var video = Data("story/videos/story_9.mp4");
        Files.Write(video, "earlier");
        Download(PutVideoStory("v.bundle"), null, StoryType.Video);
        Assert.Equal("high", File.ReadAllText(video));

        Download("v.bundle", null, StoryType.Video);
        Assert.Equal(1, Asked("high.mp4"));
    }

    [Fact]
    public void A_story_succeeds_without_its_video_and_its_games()
    {
        server.Faults.Add(new("/videos/") { Status = 404 });
        server.Faults.Add(new("/games/") { Status = 404 });

        Download(PutVideoStory("v.bundle"), [PutActivity("a.zip")], StoryType.Video);

        Assert.Equal(["started", "completed"], events);
        Assert.Null(VideoStoryBundleHelper.GetSavedVideoPath(9));
    }

    [Theory]
    [InlineData("s9.bundle", 0)]
    [InlineData("a.zip", 1)]
    public void A_story_that_is_cut_off_fails_with_the_file_at_fault_and_succeeds_later(string file, int bundlesKept)
    {
        server.Faults.Add(new(file) { CutAfterBytes = 50 });
        Download("s9.bundle", [PutActivity("a.zip")]);

        Assert.StartsWith("Download failed for", events[^1]);
        Assert.Equal(new(9, 0, DownloadStatus.Failed), bus[^1]);
        ExpectLostConnection("DownloadStory", file, "manual");
        Assert.Equal(bus[^2].Progress, (float)FailedOperation()["progress"]!, 0.01f);
        Assert.Equal(bundlesKept, FilesIn("story").Count);
        Assert.False(IsFlagged("Story", 9));

        server.Faults.Clear();
        Download("s9.bundle", ["a.zip"]);
        Assert.Equal(Bundle(50_000), File.ReadAllBytes(Data("story/bundles/s9.bundle")));
        Assert.True(IsFlagged("Story", 9));
    }

    [Fact]
    public void A_cancelled_story_says_so_last()
    {
        manager.StartStoryDownload(9, "s9.bundle", [PutActivity("a.zip")], StoryType.Static, isPriority: false);
        stage.Until(() => Asked("games") > 0);
        manager.Downloads.Cancel(9);
        Settle();

        Assert.Equal(["started", "canceled"], events);
        Assert.Equal(new(9, 0, DownloadStatus.Canceled), bus[^1]);
        Assert.Equal("abandoned", (string?)FailedOperation()["failure_reason"]);
        Assert.False(IsFlagged("Story", 9));
    }

    [Fact]
    public void A_story_that_is_deleted_while_it_downloads_does_not_count_as_downloaded()
    {
        manager.StartStoryDownload(9, "s9.bundle", [PutActivity("a.zip")], StoryType.Static, isPriority: false);
        stage.Until(() => Asked("games") > 0);
        Files.Delete(Data("story"));
        Settle();

        Assert.False(IsFlagged("Story", 9));
    }

    [Fact]
    public void A_story_without_a_bundle_only_fails()
    {
        Download("", null);

        Assert.Equal(["URL của bundle chính không hợp lệ."], events);
        Assert.Empty(bus);
        Assert.Empty(Operations());
    }

    void Download(string bundle, string[]? activities, StoryType type = StoryType.Static)
    {
        manager.StartStoryDownload(9, bundle, activities, type, isPriority: false);
        Settle();
    }
}

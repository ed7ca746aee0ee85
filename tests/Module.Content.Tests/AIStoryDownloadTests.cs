using Pivran.Course;
using Pivran.Model;

namespace Pivran.Tests.Content;

public sealed class AIStoryDownloadTests : ContentTest
{
    const string Folder = "story/gen_story_zips";

    [Theory]
    [InlineData("abc.ZIP", "", "abc.ZIP")]
    [InlineData("abc.zip", "?sig=1", "ai-1.zip")]
    [InlineData("story", "", "ai-1.zip")]
    public void A_story_replaces_its_older_folder_and_leaves_no_zip(string file, string query, string zipName)
    {
        Files.Write(Data($"{Folder}/ai-1/old.json"), "");
        var screen = new Screen(Story("ai-1", server.Put(file, Zip(("pages/1.json", Noise(9)))) + query));
        Settle();

        Assert.Equal(["started", Data($"{Folder}/ai-1")], screen.Events);
        Assert.Equal(["ai-1/pages/1.json"], FilesIn(Folder));
        Assert.Equal([0.7f, 0.75f, 0.8f, 0.95f], screen.Progress.Distinct());
        Assert.Equal(["start ai_story ai-1", "succeed ai_story ai-1"], Operations());
        stage.ExpectLogged($"Zip will be saved to: {Data($"{Folder}/{zipName}")}");
    }

    [Theory]
    [InlineData("download")]
    [InlineData("extract")]
    public void A_failure_leaves_the_older_folder_as_it_was(string step)
    {
        Files.Write(Data($"{Folder}/ai-1/old.json"), "");
        var url = server.Put("a.zip", Zip(("first.json", Noise(9000)), ("../second.json", Noise(9))));
        if (step == "download")
            server.Faults.Add(new("a.zip") { CutAfterBytes = 4000 });

        var screen = new Screen(Story("ai-1", url));
        Settle();

        Assert.Equal(["started", "failed"], screen.Events);
        Assert.Equal(["ai-1/old.json"], FilesIn(Folder));
        Assert.Equal(step, (string?)FailedOperation()["failed_step"]);
    }

    [Fact]
    public void At_no_moment_is_there_a_half_filled_folder_for_a_kill_to_leave_behind()
    {
        const int pages = 1500;
        Files.Write(Data($"{Folder}/.ai-1.new/left-by-a-kill"), "");
        var story = Story(
            "ai-1", server.Put("a.zip", Zip([.. Enumerable.Range(0, pages).Select(page => ($"{page}.json", Noise(9)))])));
        var (first, last) = (Data($"{Folder}/ai-1/0.json"), Data($"{Folder}/ai-1/{pages - 1}.json"));

        var screen = new Screen(story);
        stage.Until(() =>
        {
            Assert.True(!File.Exists(first) || File.Exists(last));
            return screen.Events.Count == 2;
        });

        Assert.Equal(pages, FilesIn(Folder).Count);
    }

    [Fact]
    public void A_screen_that_is_opened_again_hears_the_rest_of_the_download_under_way()
    {
        var story = Story("ai-1", server.Put("a.zip", Zip(("1.json", Noise(9)))));
        var left = new Screen(story);
        left.Manager.StartDownload(story, isPriority: false);
        var reopened = new Screen(story);
        Settle();

        Assert.Equal(["started", Data($"{Folder}/ai-1")], reopened.Events);
        Assert.Equal(left.Events, reopened.Events);
        Assert.Equal(left.Progress, reopened.Progress);
        Assert.Equal(1, Asked("a.zip"));

        reopened.Manager.StartDownload(story, isPriority: false);
        Settle();
        Assert.Equal([2, 4], [left.Events.Count, reopened.Events.Count]);
    }

    [Fact]
    public void Two_stories_whose_addresses_end_alike_each_get_their_own_pages()
    {
        foreach (var id in (string[])["a", "b", "c"])
            _ = new Screen(Story(id, server.Put($"{id}/story.zip", Zip(($"{id}.json", Noise(9))))));
        Settle();

        Assert.Equal(["a/a.json", "b/b.json", "c/c.json"], FilesIn(Folder));
    }

    [Fact]
    public void A_cancelled_story_leaves_nothing()
    {
        var screen = new Screen(Story("ai-1", server.Put("a.zip", Zip(("1.json", Noise(9))))));
        AIGenStoryDownloadManager.Downloads.Cancel("ai-1");
        Settle();

        Assert.Equal(["started", "canceled"], screen.Events);
        Assert.Empty(FilesIn(Folder));
    }

    [Fact]
    public void A_screen_that_cannot_take_the_story_over_fails_the_download()
    {
        var screen = new Screen(Story("ai-1", server.Put("a.zip", Zip(("1.json", Noise(9))))));
        screen.Manager.OnDownloadCompleted += (_, _) => throw new InvalidOperationException();
        Settle();

        Assert.Equal("failed", screen.Events[^1]);
        Assert.Equal(["start ai_story ai-1", "fail ai_story ai-1"], Operations());
    }

    [Fact]
    public void Of_the_incomplete_requests_only_one_without_an_address_is_answered()
    {
        Assert.Empty(new Screen(null).Events);
        Assert.Empty(new Screen(Story("", "http://127.0.0.1/a.zip")).Events);
        Assert.Equal(["failed"], new Screen(Story("ai-1", "")).Events);
        Assert.Empty(Operations());
    }

    static AIGenStory Story(string id, string url) => new() { Id = id, StoryUrl = url };

    /// <summary>A detail screen whose download button has been pressed.</summary>
    sealed class Screen
    {
        public Screen(AIGenStory? story)
        {
            Manager.OnDownloadStarted += _ => Events.Add("started");
            Manager.OnDownloadProgress += (_, value) => Progress.Add(value);
            Manager.OnDownloadCompleted += (_, folder) => Events.Add(folder);
            Manager.OnDownloadFailed += (_, _) => Events.Add("failed");
            Manager.OnDownloadCanceled += _ => Events.Add("canceled");
            Manager.StartDownload(story, isPriority: false);
        }

        public AIGenStoryDownloadManager Manager { get; } = new();
        public List<string> Events { get; } = [];
        public List<float> Progress { get; } = [];
    }
}

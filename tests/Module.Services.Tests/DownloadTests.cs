using Pivran.Config;
using Pivran.Game.Helper;
using Pivran.Server;
using Pivran.Support.Download;

namespace Pivran.Tests.Services;

public sealed class DownloadTests : ServiceTest
{
    static readonly byte[] Story = Noise(200_000);

    readonly string url;

    public DownloadTests()
    {
        url = server.Put("story.zip", Story);
        Start();
    }

    string[] LocalFiles => Directory.GetFiles(Local(""));

    Task<string> Download(string address, string name = "story.zip", bool isPriority = false, Reports? progress = null) =>
        DownloadHelper.Instance.DownloadFileAsync(address, Local(name), isPriority, progress);

    public static TheoryData<Fault, int> Bearable => new()
    {
        { new("story") { DelayMilliseconds = 50, BytesPerSecond = 1_000_000 }, 0 },
        { new("story") { Status = 503, Times = 2 }, 2 },
        { new("story") { CutAfterBytes = 150_000, Times = 2 }, 2 },
    };

    [Theory]
    [MemberData(nameof(Bearable))]
    public void A_slow_failing_or_cut_off_server_still_gives_the_whole_file(Fault fault, int retries)
    {
        server.Faults.Add(fault);
        var progress = new Reports();

        Assert.Equal(Story, File.ReadAllBytes(stage.Await(Download(url, progress: progress))));
        Assert.Single(LocalFiles);
        Assert.Single(progress, percentage => percentage >= 100);
        var report = Assert.Single(stage.Host.Events("qz_download_file"))["custom_properties"]!;
        Assert.Equal($"success {retries} {Story.Length}", $"{report["status"]} {report["retry_count"]} {report["file_size"]}");
    }

    [Theory]
    [InlineData(408, 3)]
    [InlineData(429, 3)]
    [InlineData(500, 3)]
    [InlineData(504, 3)]
    [InlineData(505, 1)]
    [InlineData(404, 1)]
    [InlineData(418, 1)]
    public void The_status_decides_the_attempts_and_a_failure_leaves_no_file_not_even_an_old_one(int status, int attempts)
    {
        Files.Write(Local("story.zip"), "old");
        server.Faults.Add(new("story") { Status = status });

        Assert.Contains($"after {attempts} attempts. Final State: Finished, Status: {status}",
            Fails<DownloadException>(Download(url)).Message);
        Assert.Equal(attempts, Asked("story"));
        Assert.Empty(LocalFiles);
    }

    [Fact]
    public void An_absent_or_silent_server_and_one_that_always_breaks_off_are_tried_three_times()
    {
        server.Faults.Add(new("story") { CutAfterBytes = 1000 });
        Assert.Contains("after 3 attempts. Final State: Error", Fails<DownloadException>(Download(url)).Message);
        Assert.Contains("after 3 attempts. Final State: Error", Fails<DownloadException>(Download(HandServer.Absent)).Message);

        HttpCall.SilenceLimit = TimeSpan.FromMilliseconds(30);
        Assert.Contains("after 3 attempts. Final State: TimedOut", Fails<DownloadException>(Download(hand.Address)).Message);
        Assert.Empty(LocalFiles);
    }

    [Fact]
    public void Fifteen_run_at_once_a_retry_keeps_its_slot_and_priority_goes_first()
    {
        for (var i = 0; i < 16; i++)
            _ = Download($"{hand.Address}/{i}", $"{i}");
        _ = Download($"{hand.Address}/urgent", "urgent", isPriority: true);
        var running = hand.Next(15);
        Assert.Equal(Enumerable.Range(0, 15), running.Select(request => int.Parse(request.Target[1..])).Order());

        running[0].Answer(503);
        var retry = hand.Next();
        Assert.Equal(running[0].Target, retry.Target);
        retry.Answer(200, "done");
        Assert.Equal("/urgent", hand.Next().Target);
        running[1].Answer(404);
        Assert.Equal("/15", hand.Next().Target);
    }

    [Fact]
    public void A_program_killed_in_the_middle_starts_again_without_a_damaged_video()
    {
        var address = server.Put("how to.mp4", Story) + "?v=2";
        var folder = StaticStorage.AIGenStoryTutorial.Videos;
        server.Faults.Add(new("how") { BytesPerSecond = 2000, Times = 1 });
        _ = AIGenStoryTutorialVideoDownloadHelper.DownloadTutorialVideoAsync(address);
        stage.Until(() => Files.SizeOf(folder) > 0);

        for (var run = 0; run < 2; run++)
        {
            Start();
            var path = stage.Await(AIGenStoryTutorialVideoDownloadHelper.DownloadTutorialVideoAsync(address));
            Assert.Equal([Path.Combine(folder, "how to.mp4")], Directory.GetFiles(folder));
            Assert.Equal(Story, File.ReadAllBytes(path!));
            Assert.Equal(path, AIGenStoryConfig.TutorialVideoLocalPath);
        }

        Assert.Equal(2, Asked("how"));
    }

    [Fact]
    public void Two_jobs_for_one_path_run_one_after_the_other()
    {
        var (first, second) = (Download($"{hand.Address}/first"), Download(url));
        hand.Next().Answer(500);
        hand.Next().Answer(404);

        Fails<DownloadException>(first);
        Assert.Equal(Story, File.ReadAllBytes(stage.Await(second)));
    }

    [Fact]
    public void Bad_jobs_and_throwing_callbacks_fail_alone_and_cost_no_slot()
    {
        Files.Write(Local("file"), "");
        Directory.CreateDirectory(Local("folder"));
        Assert.Equal("URL or FilePath is null or empty.", Fails<DownloadException>(Download("")).Message);
        Assert.StartsWith("Invalid URL format: ", Fails<DownloadException>(Download($"file://{Local("file")}")).Message);
        Assert.StartsWith("Failed to create directory.", Fails<DownloadException>(Download(url, "file/below")).Message);
        Assert.Contains("after 1 attempts. Final State: Aborted", Fails<DownloadException>(Download(url, "folder")).Message);

        for (var i = 0; i < 15; i++)
            Running<DownloadService>().DownLoadFile(new(new(url, Local($"{i}")), false, Throw, Throw, Throw));
        Assert.True(File.Exists(stage.Await(Download(url))));

        static void Throw(object _) => throw new InvalidOperationException();
    }

    [Fact]
    public void A_job_that_a_worker_queued_calls_back_on_the_main_thread()
    {
        Assert.True(CallbackOf<bool>(done => Worker.Run(() =>
            Running<DownloadService>().DownLoadFile(new(new(url, Local("a")), false, null, _ => done(MainThread.IsCurrent))))));
    }

    [Fact]
    public void Without_a_stated_length_progress_counts_bytes_and_a_304_writes_nothing()
    {
        var progress = new List<object>();
        Running<DownloadService>().DownLoadFile(new(new(hand.Address, Local("open")), false, progress.Add));
        var request = hand.Next();
        request.Begin(200, "abc");
        request.HangUp();
        var unchanged = Download(hand.Address, "unchanged");
        hand.Next().Answer(304);
        stage.Until(() => !PendingWork.Any);

        Assert.Equal([3L], progress);
        Assert.Equal(Local("unchanged"), stage.Await(unchanged));
        Assert.Equal([Local("open")], LocalFiles);
    }

    [Fact]
    public void A_list_tells_which_items_arrived()
    {
        var (other, lost, progress) = (server.Put("other", [1]), server.Url("lost"), new Reports());
        var list = DownloadHelper.Instance.DownloadListAsync(
            [(url, Local("a")), (lost, Local("b")), (other, Local("c"))], false, progress);

        var result = Fails<DownloadListException>(list).Result;
        Assert.Equal(new Dictionary<string, string> { [url] = Local("a"), [other] = Local("c") }, result.SucceededItems);
        Assert.StartsWith("Download failed for", Assert.Single(result.FailedItems, item => item.Key == lost).Value);
        Assert.Equal([33, 66, 100], progress.Select(percentage => (int)percentage));
    }

    [Fact]
    public void A_list_that_is_empty_or_invalid_ends_without_a_download()
    {
        Assert.Same(DownloadListResult.Empty, stage.Await(DownloadHelper.Instance.DownloadListAsync([])));
        var invalid = DownloadHelper.Instance.DownloadListAsync([(url, Local("a")), ("", Local("b"))]);

        Assert.Equal("List contains invalid items.", Fails<DownloadListException>(invalid).Message);
        Assert.Empty(server.Requests);
    }

    [Fact]
    public void Sizes_come_by_head_requests()
    {
        var lost = server.Url("lost");
        var size = CallbackOf<object>(done => Running<DownloadService>().CheckSizeFile(new(new(url, ""), false, null, done)));
        var sizes = (Dictionary<string, object>)CallbackOf<object>(failed =>
            Running<DownloadService>().CheckSizeListFile(new([new(lost, ""), null, new(url, "")], false, ErrorCallback: failed)));

        Assert.Equal((long)Story.Length, size);
        Assert.Equal(["Server error. Status Code: 404 - Not Found", "Null InfoItem in list.", size], sizes.Values);
        Assert.All(server.Requests, request => Assert.Equal("HEAD", request.Method));
    }

    [Fact]
    public void The_developers_key_loads_the_service_with_a_hundred_and_one_jobs()
    {
        new SceneObject("Trial").Add(new Test { sampleZip = "story.zip" });
        stage.Step();
        InputQueue.Key(Key.L);

        stage.Until(() => LogLines("progess % : 100") == 1);
        Assert.Equal(101L * Story.Length, Files.SizeOf(Path.Combine(stage.DataFolder, "zips")));
    }
}

using Pivran.Course;

namespace Pivran.Tests.Content;

public sealed class VideoStoryTests : ContentTest
{
    readonly string bundle;

    public VideoStoryTests() => bundle = Path.Combine(server.MediaFolder, "stories", PutVideoStory("v.bundle"));

    [Theory]
    [InlineData(8192, true, "high")]
    [InlineData(2048, true, "low")]
    [InlineData(2048, false, "low")]
    [InlineData(8192, false, "high low")]
    public void The_device_gets_the_video_that_it_can_play(int memory, bool decodes, string fetched)
    {
        (Device.MemoryMegabytes, MediaFramework.Current) = (memory, new Decoders(decodes));
        var progress = new Reports();

        var video = stage.Await(VideoStoryBundleHelper.ExtractAndSaveVideoAsync(bundle, 9, progress));

        Assert.Equal(fetched.Split(' '), server.Requests.Select(request => Path.GetFileNameWithoutExtension(request.Path)));
        Assert.Equal(fetched.Split(' ')[^1], File.ReadAllText(video!));
        Assert.Equal([10, 30, 35, 40, 50, 95, 100], progress.Distinct());
    }

    [Fact]
    public void A_video_that_is_there_needs_no_bundle()
    {
        Files.Write(Data("story/videos/story_9.mp4"), "video");

        Assert.Equal(Data("story/videos/story_9.mp4"), stage.Await(VideoStoryBundleHelper.ExtractAndSaveVideoAsync("gone", 9)));
        Assert.Null(stage.Await(VideoStoryBundleHelper.ExtractAndSaveVideoAsync("gone", 8)));
    }

    [Fact]
    public void A_cancellation_is_thrown_before_the_download_and_gives_nothing_after_it()
    {
        Assert.ThrowsAny<OperationCanceledException>(() =>
            stage.Await(VideoStoryBundleHelper.ExtractAndSaveVideoAsync(bundle, 9, null, new(canceled: true))));

        using var cancel = new CancellationTokenSource();
        var progress = new Meter(percent =>
        {
            if (percent >= 50)
                cancel.Cancel();
        });
        var saving = VideoStoryBundleHelper.ExtractAndSaveVideoAsync(bundle, 9, progress, cancel.Token);
        Assert.Null(stage.Await(saving));
    }

    [Theory]
    [InlineData("""[{"page":3,"file":"only.zip"}]""", "activity/only/config.json")]
    [InlineData("""[{"file":"a.zip"},{"page":0,"file":"Intro.Video.json"}]""", "activity/Intro.Video/config.json")]
    [InlineData("""[{"page":1,"file":"a.zip"},{"page":2,"file":"b.zip"}]""", null)]
    [InlineData("""[{"page":"first","file":"a.zip"},{"page":0,"file":"b.zip"}]""", null)]
    [InlineData("""[{"page":0}]""", null)]
    [InlineData("[]", null)]
    [InlineData("{}", null)]
    public void The_video_belongs_to_the_only_activity_or_to_that_of_page_0(string activities, string? config) =>
        Assert.Equal(config, VideoStoryBundleHelper.FindVideoConfigPath(activities));

    [Theory]
    [InlineData(""" {"option":{"video_url":"high"}}""", "high")]
    [InlineData("""[{"option":{"video_url":"high"}}]""", null)]
    [InlineData("""{"option":"high"}""", null)]
    [InlineData("""{"option":{}}""", null)]
    [InlineData("{broken", null)]
    public void A_weak_device_takes_the_only_video_that_a_sound_configuration_names(string config, string? url)
    {
        Device.MemoryMegabytes = 1024;
        Assert.Equal(url, VideoStoryBundleHelper.SelectVideoUrlFromConfig(config)?.Url);
    }

    sealed class Decoders(bool decodes) : MediaFramework
    {
        public override IReadOnlyList<MediaCodec> ListCodecs() => [];

        public override IReadOnlyList<MediaTrack> ReadTracks(string path) => [new(0, "video/avc", 2340, 1080)];

        public override string? FindDecoder(MediaTrack track) => decodes ? "decoder" : null;
    }
}

using Pivran.Game.Helper;

namespace Pivran.Tests.Services;

public sealed class MediaDownloadTests : ServiceTest
{
    [Theory]
    [InlineData("https://host/videos/how%20to.mp4?v=2#top", "how to.mp4")]
    [InlineData("videos/intro.mp4?v=2", "intro.mp4")]
    [InlineData("/videos/intro.mp4?v=2", "intro.mp4")]
    [InlineData("https://host/videos/", "")]
    [InlineData("intro.mp4", "")]
    public void The_videos_name_is_the_last_segment_of_its_address(string url, string name) =>
        Assert.Equal(name, AIGenStoryTutorialVideoDownloadHelper.ExtractFileNameFromUrl(url));

    [Theory]
    [InlineData("videos/..")]
    [InlineData(@"videos/..\..\preferences.json")]
    [InlineData("file:///etc/hostname")]
    [InlineData(HandServer.Absent + "/intro.mp4")]
    public void A_video_address_that_is_of_no_use_gives_no_path_and_deletes_nothing(string url)
    {
        Start();
        Preferences.Save();

        Assert.Null(stage.Await(AIGenStoryTutorialVideoDownloadHelper.DownloadTutorialVideoAsync(url)));
        Assert.True(File.Exists(Path.Combine(stage.DataFolder, "preferences.json")));
    }

    [Fact]
    public void A_remote_sound_becomes_a_clip_or_an_error_that_says_why()
    {
        var word = File.ReadAllBytes(Path.Combine(TestServer.Repository, "src", "Shared", "Sounds", "right.ogg"));

        Assert.True(stage.Await(AudioDownloadHelper.GetAudioClipAsync(server.Put("right.ogg", word) + "?v=1")).Length > 0.1);
        Assert.Contains("404", Fails<IOException>(AudioDownloadHelper.GetAudioClipAsync(server.Url("lost.mp3"))).Message);
        Assert.Contains("Không decode",
            Fails<InvalidDataException>(AudioDownloadHelper.GetAudioClipAsync(server.Put("x", Bytes("text")))).Message);
    }
}

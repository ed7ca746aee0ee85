using Pivran.Manager.Home.Downloaded.Utilities;
using static Pivran.Config.StaticStorage;

namespace Pivran.Tests.Home;

public sealed class DownloadSizeTests
{
    [Theory]
    [InlineData(0, "0b")]
    [InlineData(1023, "1023.0b")]
    [InlineData(1024, "1.0kb")]
    [InlineData(1536, "1.5kb")]
    [InlineData(1L << 20, "1.0mb")]
    [InlineData(1L << 41, "2048.0gb")]
    public void A_size_is_shown_in_the_largest_unit_that_it_fills(long bytes, string text) =>
        Assert.Equal(text, DownloadSizeCalculator.FormatSizeForDisplay(bytes));

    [Fact]
    public void The_film_of_a_video_story_counts()
    {
        using var stage = new Stage();
        stage.StartDatabase();
        Files.Write(Path.Combine(StoryDownload.Bundles, "ball.bundle"), new string('b', 24));
        Files.Write(Path.Combine(StoryDownload.Videos, "story_7.mp4"), new string('f', 1000));

        Assert.Equal("1.0kb", DownloadSizeCalculator.GetStoryDisplaySize(new() { Id = "7", BundleFileName = "ball.bundle" }));
    }
}

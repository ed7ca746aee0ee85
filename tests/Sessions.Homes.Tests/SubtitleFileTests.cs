using Pivran.Manager.Video;

namespace Pivran.Sessions.Tests;

public sealed class SubtitleFileTests
{
    [Theory]
    [InlineData(" VN ", """[{"lang":"en","path":"e"},null,{"lang":" VI ","path":"/s/a.srt"}]""", "https://127.0.0.1/media/s/a.srt")]
    [InlineData("th", """[{"lang":"th","path":"HTTPS://other/a.srt"}]""", "HTTPS://other/a.srt")]
    [InlineData("th", """[{"lang":"th","path":"http://other/a.srt"}]""", null)]
    [InlineData("th", """[{"lang":"th","path":" "},{"lang":"th","path":"b.srt"}]""", null)]
    [InlineData("us", """[{"lang":"en","path":"a.srt"}]""", null)]
    [InlineData("vn", """{"lang":"vi"}""", null)]
    [InlineData("vn", "null", null)]
    public void The_market_chooses_the_file(string country, string list, string? expected)
    {
        using var stage = new Stage();
        Assert.Equal(expected, VideoSubtitleResolver.ResolveUrl(list, country, "1"));
    }

    [Theory]
    [InlineData("1\r\n00:00:01,000 --> 00:00:04,000 X1:10%\r\nHi", true)]
    [InlineData("00:00:02,000 --> 00:00:01,000\n\n00:00:02,000-->00:00:02,001", true)]
    [InlineData("00:00:01.000 --> 00:00:04.000", false)]
    [InlineData("00:00:01,000 --> 00:00:01,000", false)]
    [InlineData("", false)]
    public void A_usable_cue_has_two_times_in_order(string srt, bool isUsable) =>
        Assert.Equal(isUsable, SubtitleSrtCheck.HasUsableCue(srt));
}

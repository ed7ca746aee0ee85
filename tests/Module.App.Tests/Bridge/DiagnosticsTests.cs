using Pivran.Diagnostics;
using Pivran.User;

namespace Pivran.Tests.Bridge;

public sealed class DiagnosticsTests : BridgeTest
{
    static string Attributes => string.Join(' ', Monitoring.GlobalAttributes.Select(pair => $"{pair.Key}={pair.Value}").Order());

    [Fact]
    public void The_attributes_follow_the_game_and_keep_nothing_of_the_one_before()
    {
        GameBugContext.SetPhase("play");
        Assert.Equal("", Attributes);

        GameBugContext.Set(7, " Picnic ", "a1", "12", "story", 0);
        GameBugContext.SetPhase("play");
        Assert.Equal(
            "activity_id=a1 activity_index=0 game_entry_point=story game_id=7 game_name=Picnic game_phase=play story_id=12",
            Attributes);

        GameBugContext.Set(0, " ", null, "5", "lesson");
        Assert.Equal("game_entry_point=lesson game_name=unknown game_phase=prepare lesson_id=5", Attributes);

        OstrelErrorContext.SetContent("story", "12", "Static");
        OstrelErrorContext.SetContent("video", "3", "");
        GameBugContext.Clear();
        Assert.Equal("content_id=3 content_type=video", Attributes);
        Assert.Equal(Monitoring.GlobalAttributes, Monitoring.LogAttributes);
    }

    [Fact]
    public void A_crash_report_long_enough_to_mean_something_carries_game_and_user_but_no_token()
    {
        var reports = new WardelRuntimeConfiguration { minCharacterEvent = 4 };
        UserData.Initialize(new("secret", 7, true, false), new(3, "An", ""), new());
        GameBugContext.Set(7, "Picnic", "", "12", "lesson");
        Assert.Null(reports.BeforeSend(new("four")));
        Assert.Null(reports.BeforeSend(new("Long enough", new IOException("No"))));

        var report = reports.BeforeSend(new("five!"))!;
        Assert.Equal(
            "{'game_id':'7','game_name':'Picnic','entry_point':'lesson','user_id':'7','profile_id':'3'}", Json(report.Tags));
        Assert.Equal("{'Id':'7','Other':{'profile_id':'3','device_id':''}}", Json(report.User));
        Assert.Equal(["lesson_id", "user_data", "profile_data"], report.Extras.Keys);
        Assert.DoesNotContain("secret", Json(report));
    }

    [Theory]
    [InlineData("{'a':[{'Token':'t','title':'An and Anna'}]}", """{"a":[{"Token":"***","title":"*** and Anna"}]}""")]
    [InlineData("{'note':'write to a.b@c.test now','email':null}", """{"note":"write to *** now","email":null}""")]
    [InlineData("{'token':'cut", "(13 characters)")]
    public void The_mask_finds_what_is_private_at_any_depth(string json, string logged)
    {
        UserData.UpdateProfile(3, "An", "", 5, 0);

        Assert.Equal(logged, PrivateData.Mask(json));
    }
}

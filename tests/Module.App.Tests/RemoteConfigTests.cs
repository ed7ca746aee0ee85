using Newtonsoft.Json.Linq;
using Pivran.Config;
using Pivran.Course;
using Pivran.Data.CashbackData;
using Pivran.Support.NativeBridge;

namespace Pivran.Tests.App;

public sealed class RemoteConfigTests : IDisposable
{
    readonly Stage stage = new();

    public RemoteConfigTests()
    {
        _ = stage.Host;
        stage.StartServices();
    }

    public void Dispose() => stage.Dispose();

    static object? Setting(string key) => key switch
    {
        "home_ui_version" => HomeConfig.IsHomeV2,
        "story_for_you_active_event_id" => HomeConfig.IsLookBackEventActive,
        "complete_story_percentage_threshold" => StoryConfig.CompleteStoryPercentageThreshold,
        "show_transition" => StoryConfig.StoryNewTransection,
        "is_enabled" => AIGenStoryConfig.IsEnabled,
        "is_coming_soon_gen_story" => AIGenStoryConfig.IsComingSoon,
        "aigen_feedback_epoch" => AIGenStoryFeedbackConfig.Epoch,
        _ => AIGenStoryFeedbackConfig.Reasons.Count,
    };

    [Theory]
    [InlineData("home_ui_version", "'default'", false)]
    [InlineData("home_ui_version", "'Default'", true)]
    [InlineData("story_for_you_active_event_id", "'look_back'", true)]
    [InlineData("complete_story_percentage_threshold", "' 80 '", 80)]
    [InlineData("complete_story_percentage_threshold", "80", 0)]
    [InlineData("show_transition", "true", true)]
    [InlineData("show_transition", "' TRUE '", true)]
    [InlineData("show_transition", "1", false)]
    [InlineData("is_enabled", "'true'", true)]
    [InlineData("is_enabled", "true", false)]
    [InlineData("is_coming_soon_gen_story", "true", true)]
    [InlineData("aigen_feedback_epoch", "7", 7)]
    [InlineData("aigen_feedback_epoch", "null", 1)]
    [InlineData("aigen_feedback_reasons", "[{'id':'fun','text':'Fun'}]", 1)]
    public void Each_key_reads_the_hosts_value_in_its_own_way(string key, string json, object expected)
    {
        stage.Host.RemoteConfig[key] = JToken.Parse(json);
        stage.Await(CheckUpdateDataState.GetRemoteConfigAsync());

        Assert.Equal(expected, Setting(key));
    }

    [Fact]
    public void A_host_that_never_answers_does_not_stop_the_boot()
    {
        stage.Host.Answers.Clear();
        var settings = CheckUpdateDataState.GetRemoteConfigAsync();
        var participant = new CashbackGetRemoteData().CheckCashbackParticipantAsync();
        var hasClaimed = NativeBridgeHelper.Instance.HasSubmittedClaimCashbackForm();

        stage.Advance(HostPatience.Seconds + 1);

        Assert.True(settings.IsCompletedSuccessfully);
        Assert.False(stage.Await(participant));
        Assert.False(stage.Await(hasClaimed));
    }

    [Theory]
    [InlineData("null")]
    [InlineData("[]")]
    [InlineData("{'status':{}}")]
    [InlineData("{'status':'Success','value':'true'}")]
    public void All_twelve_are_asked_at_once_and_a_broken_reply_puts_the_fallback_in_place(string reply)
    {
        AIGenStoryConfig.SetIsEnabled(true);
        stage.Host.Answers.Clear();
        var reading = CheckUpdateDataState.GetRemoteConfigAsync();
        Assert.Equal(12, stage.Host.Received.Count);

        foreach (var request in Enumerable.Reverse(stage.Host.Received))
            stage.Host.Reply(request, JToken.Parse(reply));
        stage.Await(reading);

        Assert.Equal((true, false, ""), (HomeConfig.IsHomeV2, AIGenStoryConfig.IsEnabled, AIGenStoryConfig.TutorialVideoUrl));
    }
}

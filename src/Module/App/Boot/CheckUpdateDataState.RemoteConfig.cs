using Newtonsoft.Json.Linq;
using Pivran.Config;
using Pivran.Support.NativeBridge;
using Pivran.Support.NativeBridge.Models;

namespace Pivran.Course;

// The twelve values that the host's remote configuration steers. Each has a fallback, so no answer can stop the boot.
public sealed partial class CheckUpdateDataState
{
    /// <summary>All requests leave before the first reply is handled.</summary>
    internal static Task GetRemoteConfigAsync() => Task.WhenAll(
        GetHomeUIVersionAsync(),
        GetStoryForYouActiveEventIdAsync(),
        GetCompleteStoryPercentageThresholdAsync(),
        GetCompleteStoryTransectionAsync(),
        GetAIGenStoryIsEnabledAsync(),
        GetAIGenStoryIsComingSoonAsync(),
        GetTutorialVideoUrlAsync(),
        GetAIGenStoryFeedbackConfigAsync(),
        GetTestHomeVideoTagAsync());

    static async Task GetHomeUIVersionAsync()
    {
        var reply = await RemoteValue.Ask("home_ui_version");
        if (!reply.IsAnswer)
            RemoteValue.Log.Error($"Failed to get remote config data from Flutter, default to v2: {reply.Error}");
        else if (reply.Text is "default" or "v2")
            RemoteValue.Log.Info($"Home UI version is {reply.Text}");
        else
            RemoteValue.Log.Error($"Invalid home UI version: {reply.Text}, default to v2");
        HomeConfig.SetCurrentVersion(reply.Text == "default" ? HomeUIVersion.Default : HomeUIVersion.V2);
    }

    static async Task GetStoryForYouActiveEventIdAsync()
    {
        var reply = await RemoteValue.Ask("story_for_you_active_event_id");
        reply.Tell(
            $"Story For You active event ID: {reply.Text ?? "empty"}",
            $"Failed to get story_for_you_active_event_id from Flutter: {reply.Error}. Defaulting to empty.");
        HomeConfig.SetStoryForYouActiveEventId(reply.Text);
    }

    static async Task GetCompleteStoryPercentageThresholdAsync()
    {
        var reply = await RemoteValue.Ask("complete_story_percentage_threshold");
        if (int.TryParse(reply.Text, out var percent))
            RemoteValue.Log.Info($"Get complete story percentage threshold from Flutter: {percent}");
        else if (reply.IsAnswer)
            RemoteValue.Log.Error(
                $"Failed to parse complete_story_percentage_threshold from Flutter: {reply.Text}. Defaulting to 0.");
        else
            RemoteValue.Log.Error(
                $"Failed to get complete_story_percentage_threshold from Flutter: {reply.Error}. Defaulting to 0.");
        StoryConfig.SetCompleteStoryPercentageThreshold(percent);
    }

    static async Task GetCompleteStoryTransectionAsync()
    {
        var reply = await RemoteValue.Ask("show_transition");
        reply.Tell(
            $"show_transition = {reply.IsTrue} (raw: {reply.TextForm})",
            $"Failed to get show_transition: {reply.Error}. Default false.");
        StoryConfig.SetStoryNewTransection(reply.IsTrue);
    }

    /// <summary>Only the two exact texts count as an answer; any other value leaves the switch as it was.</summary>
    static async Task GetAIGenStoryIsEnabledAsync()
    {
        var reply = await RemoteValue.Ask("is_enabled");
        reply.Tell($"AIGen Story Is Enabled: {reply.TextForm}", $"Failed to get is_enabled from Flutter: {reply.Error}");
        if (!reply.IsAnswer || reply.Text is "true" or "false")
            AIGenStoryConfig.SetIsEnabled(reply.Text == "true");
    }

    static async Task GetAIGenStoryIsComingSoonAsync()
    {
        var reply = await RemoteValue.Ask("is_coming_soon_gen_story");
        reply.Tell(
            $"AIGen Story Is Coming Soon: {reply.TextForm}",
            $"Failed to get is_comingsoon_gen_story from Flutter: {reply.Error}");
        AIGenStoryConfig.SetIsComingSoon(reply.IsTrue);
    }

    static async Task GetTutorialVideoUrlAsync()
    {
        var reply = await RemoteValue.Ask("tutorial_video_url");
        reply.Tell(
            $"Tutorial Video URL: {reply.Text ?? "empty"}", $"Failed to get tutorial_video_url from Flutter: {reply.Error}");
        AIGenStoryConfig.SetTutorialVideoUrl(reply.IsAnswer ? reply.Text : "");
    }

    static Task GetAIGenStoryFeedbackConfigAsync() => Task.WhenAll(
        GetRemoteConfigValueAsync("aigen_feedback_enabled",
            text => AIGenStoryFeedbackConfig.SetIsEnabled(RemoteValue.SaysTrue(text))),
        GetRemoteConfigValueAsync("aigen_feedback_milestones", AIGenStoryFeedbackConfig.SetMilestones),
        GetRemoteConfigValueAsync("aigen_feedback_epoch", AIGenStoryFeedbackConfig.SetEpoch),
        GetRemoteConfigValueAsync("aigen_feedback_reasons", AIGenStoryFeedbackConfig.SetReasons));

    static async Task GetRemoteConfigValueAsync(string key, Action<string> apply)
    {
        var reply = await RemoteValue.Ask(key);
        reply.Tell($"{key}: {reply.TextForm}", $"Failed to get {key} from Flutter: {reply.Error}");
        apply(reply.TextForm);
    }

    static async Task GetTestHomeVideoTagAsync()
    {
        var reply = await RemoteValue.Ask("test_obd_tarnel_destination");
        if (!reply.IsAnswer)
            RemoteValue.Log.Warning($"Failed to get test_obd_tarnel_destination, fallback Baseline: {reply.Error}");
        ABTestHomeVideoConfig.SetCachedRcValue(reply.Text);
    }
}

/// <summary>The host's reply for one key. After a failure it holds no value.</summary>
file sealed record RemoteValue(bool IsAnswer, JToken? Value, string? Error)
{
    public static readonly TaggedLog Log = new("[GetRemoteConfig]");

    /// <summary>The value if it is a JSON text; a number or a boolean is none.</summary>
    public string? Text => (Value as JValue)?.Value as string;

    /// <summary>Any value written out, such as "True" or "80"; empty without one.</summary>
    public string TextForm => Value?.ToString() ?? "";

    public bool IsTrue => SaysTrue(TextForm);

    public static async Task<RemoteValue> Ask(string key)
    {
        var pending = new TaskCompletionSource<GetRemoteConfigResponse?>();
        NativeBridgeHelper.Instance.GetRemoteConfig(key, pending.SetResult);
        var reply = await HostPatience.Await(pending.Task);
        return reply is { IsSuccess: true } ? new(true, reply.value, null) : new(false, null, reply?.error_message);
    }

    public static bool SaysTrue(string text) => bool.TryParse(text, out var flag) && flag;

    public void Tell(string onAnswer, string onFailure)
    {
        if (IsAnswer)
            Log.Info(onAnswer);
        else
            Log.Warning(onFailure);
    }
}

using Newtonsoft.Json;
using Pivran.Config;
using Pivran.Course;
using Pivran.Data.Models;
using Pivran.Model.EventTracking;
using Pivran.Support.API;
using Pivran.Support.Cheat;
using Pivran.Support.NativeBridge;
using Pivran.Tracking;

namespace Pivran.Data.CashbackData;

using Pivran.Game.Helper;

/// <summary>Asks who takes part in the reading streak, by which rules, and how far the child has come. Never throws.</summary>
public sealed class CashbackGetRemoteData
{
    const string Tag = "[CashbackGetRemoteData]";
    const string RulesEndpoint = "api/v1/cashback/rules", StreakEndpoint = "learn_streak/get_learn_stories_streak";
    const int DefaultCampaignDays = 90;

    static readonly TaggedLog log = new(Tag);

    public async Task<bool> CheckCashbackParticipantAsync()
    {
        if (SkipsApi("returning true")) return true;

        var reply = new TaskCompletionSource<bool?>();
        var wasSent = Attempt.To($"{Tag} Error checking cashback participant: ", () =>
        {
            // Without its service the bridge would never call back.
            if (NativeBridgeHelper.Instance is { IsInitialized: true } host)
                host.GetCashbackParticipant(answer => reply.TrySetResult(answer?.is_cashback_participant));
            else
                reply.SetResult(null);
        });
        if (!wasSent) return false;

        var isParticipant = await HostPatience.Await(reply.Task);
        if (isParticipant == null) log.Warning("GetCashbackParticipant response is null, defaulting to false");
        else log.Info($"User is cashback participant: {isParticipant}");
        return isParticipant == true;
    }

    /// <summary>The server's rules, else the last ones that it gave, else the defaults.</summary>
    public async Task<CashbackRules> FetchCashbackRulesAsync()
    {
        if (SkipsApi("loading cached data or defaults")) return LoadCashbackRules();

        try
        {
            log.Info("Calling API get-rules...");
            var answer = await APIHelper.Instance.GetAsync<CashbackRulesDto>(Service.App, RulesEndpoint);
            if (CashbackRules.FromDto(answer) is { } rules)
            {
                log.Info($"Successfully fetched cashback rules - {Describe(rules)}");
                SaveCashbackRules(rules);
                return rules;
            }

            log.Warning("API returned null, trying to load cached data or use defaults...");
        }
        catch (Exception error)
        {
            Report("rules", RulesEndpoint, error);
            log.Info($"{(error is ApiException ? "API failed" : "Exception occurred")}, loading cached cashback rules...");
        }

        return LoadCashbackRules();
    }

    /// <summary>The current child's streak as the server knows it today, or null without an answer.</summary>
    public async Task<LearnStreakDto?> FetchCashbackStreakAsync()
    {
        if (SkipsApi("returning null")) return null;

        try
        {
            log.Info("Calling API get-streak...");
            var answer = await APIHelper.Instance.GetAsync<LearnStreakDto>(Service.ReportApi, StreakEndpoint, new()
            {
                ["profile_id"] = User.UserData.ProfileID,
                ["course_id"] = StaticStorage.CourseInstall.DefaultCourseId,
                ["date"] = Clock.UnixSeconds,
            });
            if (CashbackStreak.FromDto(answer) is not { } streak) log.Warning("API returned null");
            else log.Info($"Successfully fetched LearnStreakDto - Version: {streak.LastSyncedVersion}, {Describe(streak)}");
            return answer;
        }
        catch (Exception error)
        {
            Report("streak", StreakEndpoint, error);
            return null;
        }
    }

    public void SaveCashbackRules(CashbackRules rules) => Attempt.To($"{Tag} Error saving cashback rules: ", () =>
    {
        SimpleStorageHelper.SetStringForKey(StaticStorage.Cashback.RulesKey, JsonConvert.SerializeObject(rules));
        log.Info("Saved cashback rules to storage");
    });

    public CashbackRules LoadCashbackRules()
    {
        try
        {
            if (JsonConvert.DeserializeObject<CashbackRules>(SimpleStorageHelper.GetStringForKey(StaticStorage.Cashback.RulesKey))
                is { } rules)
            {
                log.Info($"Loaded cached cashback rules - {Describe(rules)}");
                return rules;
            }

            log.Warning("No cached cashback rules found, using default values");
        }
        catch (Exception error)
        {
            log.Error($"Error loading cached cashback rules: {error.Message}, using default values");
        }

        return GetDefaultCashbackRules();
    }

    /// <summary>Without thresholds, so that every story counts. They end with the last second of their last day.</summary>
    public CashbackRules GetDefaultCashbackRules() => new()
    {
        StreakRequired = 2,
        StoriesRequired = 1,
        EndDate = new DateTimeOffset(Clock.UtcNow.UtcDateTime.Date).AddDays(DefaultCampaignDays + 1).ToUnixTimeSeconds() - 1,
        StoryCompletion = new(),
    };

    /// <summary>An end beyond the calendar is a valid rule, and must not fail for the sake of a log line.</summary>
    internal static string DescribeEnd(CashbackRules rules)
    {
        var seconds = Math.Clamp(rules.EndDate, 0, DateTimeOffset.MaxValue.ToUnixTimeSeconds());
        return $"{DateTimeOffset.FromUnixTimeSeconds(seconds):yyyy-MM-dd HH:mm:ss}";
    }

    internal static string Describe(CashbackStreak streak) =>
        $"CurrentStreak: {streak.CurrentStreak}, PreviousStreak: {streak.PreviousStreak}, MaxStreak: {streak.MaxStreak}, "
        + $"Completed Stories Today: {streak.StoriesCompletedToday}";

    static string Describe(CashbackRules rules) =>
        $"StreakRequired: {rules.StreakRequired} - EndDate: {DescribeEnd(rules)} - StoriesRequired: {rules.StoriesRequired} - "
        + $"ReadTaskPercent: {rules.StoryCompletion?.ReadTaskPercent} - "
        + $"ActivityTaskPercent: {rules.StoryCompletion?.ActivityTaskPercent} - "
        + $"SpeakTaskPercent: {rules.StoryCompletion?.SpeakTaskPercent}";

    static bool SkipsApi(string instead)
    {
        if (CheatSystem._Cashback_SkipApi) log.Info($"API calls skipped (cheat mode enabled), {instead}...");
        return CheatSystem._Cashback_SkipApi;
    }

    static void Report(string what, string endpoint, Exception error)
    {
        EventTrackingHelper.Instance.PushEventLostConnection(
            nameof(CashbackGetRemoteData), screenName: null, error.Message, itemId: null, endpoint, DownloadType.None);
        log.Error(error is ApiException refusal
            ? $"Lỗi API khi lấy cashback {what}: {refusal.StatusCode} - {error.Message}"
            : $"Lỗi không mong muốn khi lấy cashback {what}: {error.Message}");
    }
}

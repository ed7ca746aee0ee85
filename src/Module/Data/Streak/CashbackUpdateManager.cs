using Pivran.Data.Models;
using Pivran.Service.Helper;
using Pivran.Support.NativeBridge;

namespace Pivran.Data.CashbackData;

using CashbackData = Config.CashbackData;
using UserData = User.UserData;

/// <summary>Fills <see cref="CashbackData"/> for the current child at every boot: participation, rules and streak.</summary>
public sealed class CashbackUpdateManager
{
    const string Tag = "[CashbackUpdateManager]";

    static readonly TaggedLog log = new(Tag);

    /// <summary>True when it ran to its end, whether or not the family takes part or the server answers.</summary>
    public async Task<bool> StartUpdateFlowAsync()
    {
        try
        {
            log.Info("Bắt đầu quy trình cập nhật dữ liệu cashback...");
            log.Info("Clear cashback data trước khi cập nhật");
            CashbackData.Clear();

            var remote = new CashbackGetRemoteData();
            if (!await remote.CheckCashbackParticipantAsync())
            {
                log.Info("User không tham gia thử thách cashback, skip bước này");
                return true;
            }

            log.Info("User đã tham gia thử thách cashback, tiếp tục cập nhật dữ liệu...");
            var rules = await remote.FetchCashbackRulesAsync();
            NoteRules(rules);

            var profileId = UserData.ProfileID;
            var local = LoadLocalStreak();
            log.Info(local == null
                ? "No local streak data found"
                : $"Local streak - {CashbackGetRemoteData.Describe(local)}, Version: {local.LastSyncedVersion}");
            var answer = await remote.FetchCashbackStreakAsync();

            // Another child has come meanwhile, who must not be given this one's streak.
            if (profileId != UserData.ProfileID) return await StartUpdateFlowAsync();

            CashbackData.Initialize(isParticipant: true, rules, Choose(local, answer, rules));
            log.Info("Hoàn thành cập nhật dữ liệu cashback và đã lưu vào memory");

            CashbackData.IsEnded = rules.IsEndDateReached();
            log.Info($"Ngày kết thúc thử thách cashback {(CashbackData.IsEnded ? "đã" : "chưa")} đến");

            CashbackData.HasSubmittedClaimCashbackForm = await NativeBridgeHelper.Instance.HasSubmittedClaimCashbackForm();
            log.Info($"Form claim cashback {(CashbackData.HasSubmittedClaimCashbackForm ? "đã" : "chưa")} được submit");
            return true;
        }
        catch (Exception error)
        {
            log.Error($"Lỗi khi cập nhật dữ liệu cashback: {error.Message}");
            return false;
        }
    }

    /// <summary>What was counted here stands until the server has moved on from the version that it began with.</summary>
    static CashbackStreak Choose(CashbackStreak? local, LearnStreakDto? answer, CashbackRules rules)
    {
        if (answer == null)
        {
            log.Warning("Failed to fetch streak DTO from server, using cached data");
            return UseLocalDataWithFallback(local, null);
        }

        var localVersion = local?.LastSyncedVersion ?? 0;
        log.Info($"Server streak version: {answer.Version}, Local version: {localVersion}");
        if (localVersion >= answer.Version)
        {
            log.Info($"Local version ({localVersion}) >= Server version ({answer.Version}), using local data");
            return UseLocalDataWithFallback(local, answer);
        }

        log.Info($"Server version ({answer.Version}) > Local version ({localVersion}), using server data and syncing...");

        // Only the streak that is replaced tells that its challenge is over, so that the next one celebrates anew.
        if (local != null) CashbackData.Enter(rules, local);
        return SyncServerData(answer, localVersion);
    }

    static CashbackStreak UseLocalDataWithFallback(CashbackStreak? local, LearnStreakDto? answer)
    {
        if (local != null) return local;

        if (answer == null)
        {
            log.Warning("No local or server data available, using default");
            return GetDefaultCashbackStreak();
        }

        // So begins every child's first start.
        log.Info("No local data available, using server data as fallback");
        return Adopt(answer, answer.Version);
    }

    /// <summary>
    /// Once the streak carries the server's version, the day's records are not asked for again. So it keeps the old version
    /// unless all of them are stored.
    /// </summary>
    static CashbackStreak SyncServerData(LearnStreakDto answer, long localVersion)
    {
        if (!Attempt.To($"{Tag} Error storing daily progress from server: ", () => ReplaceDailyProgress(answer)))
            return Adopt(answer, localVersion);

        var streak = Adopt(answer, answer.Version);
        log.Info($"Successfully synced data from server (version {answer.Version})");
        return streak;
    }

    static void ReplaceDailyProgress(LearnStreakDto answer)
    {
        var repository = CashbackRepository.Instance;
        var records = ConvertStoriesToProgress(answer, UserData.ProfileID);
        DatabaseHelper.Instance.SQLManager.RunInTransaction(() =>
        {
            log.Info($"Deleted {repository.DeleteAllDailyProgressForProfile(UserData.ProfileID)} existing daily progress records");
            var saved = repository.SaveBatchDailyProgress(records);
            if (saved < records.Count)
                throw new IOException($"Only {saved} of {records.Count} records could be saved.");

            log.Info(saved == 0
                ? "No daily progress records to save from server"
                : $"Saved {saved} daily progress records from server");
        });
    }

    static List<CashbackDailyProgress> ConvertStoriesToProgress(LearnStreakDto answer, int profileId)
    {
        List<CashbackDailyProgress> records = [];
        foreach (var (id, story) in (answer.Stories ?? []).SelectMany(stories => stories ?? []))
        {
            if (!int.TryParse(id, out var storyId)) log.Warning($"Failed to parse story ID: {id}");
            else if (CashbackDailyProgress.FromDto(storyId, profileId, answer.Date, story) is { } record) records.Add(record);
        }

        return records;
    }

    static CashbackStreak Adopt(LearnStreakDto answer, long version)
    {
        var streak = CashbackStreak.FromDto(answer);
        streak.LastSyncedVersion = version;
        streak.LastUpdatedTimestamp = Clock.UnixSeconds;
        SaveStreakToStorage(streak);
        return streak;
    }

    static CashbackStreak GetDefaultCashbackStreak() => new() { LastUpdatedTimestamp = Clock.UnixSeconds };

    static CashbackStreak? LoadLocalStreak() => Attempt.Or(null, $"{Tag} Error loading local streak: ", StreakPreference.Load);

    static void SaveStreakToStorage(CashbackStreak streak) => Attempt.To($"{Tag} Error saving streak to storage: ", () =>
    {
        StreakPreference.Save(streak);
        log.Info("Saved streak to storage");
    });

    static void NoteRules(CashbackRules rules) => log.Info(
        $"Đã lấy được cashback rules - Số truyện cần: {rules.StoriesRequired}, "
        + $"Ngày kết thúc: {CashbackGetRemoteData.DescribeEnd(rules)}, Read: {rules.StoryCompletion?.ReadTaskPercent}%, "
        + $"Activity: {rules.StoryCompletion?.ActivityTaskPercent}%, Speak: {rules.StoryCompletion?.SpeakTaskPercent}%, "
        + $"Streak Required: {rules.StreakRequired}, Domain Dashboard: {rules.DomainDashboard}");
}

using Pivran.Data.Models;
using Pivran.Manager.CashbackCampaign;
using Pivran.Model.EventTracking;
using Pivran.Service.Helper;
using PivranBase.Observer;

namespace Pivran.Data.CashbackData;

using CashbackData = Config.CashbackData;

/// <summary>Notes what was done with a story, and advances the streak the first time on a UTC day that it counts.</summary>
public static class CashbackStreakCalculator
{
    const string Tag = "[CashbackStreakCalculator]";

    static readonly TaggedLog log = new(Tag);

    static CashbackRepository Repository => CashbackRepository.Instance;

    /// <param name="total">The pages of a story that was read, the activities of one that was played.</param>
    public static void CalculateAndUpdateStreak(
        int storyId, StoryTask task, int total, int finished, IReadOnlyList<int>? playedActivityIds = null) =>
        Attempt.To($"{Tag} Error calculating streak: ", () =>
        {
            if (!CashbackData.IsParticipant || !CashbackData.IsInitialized) return;
            if (CashbackData.Rules is not { StoryCompletion: not null } rules)
            {
                log.Warning("Rules not available, skipping calculation");
                return;
            }

            // Midnight may have passed since the boot.
            CashbackData.CheckAndResetDailyStreak(CashbackData.Streak, rules);
            var profileId = User.UserData.ProfileID;
            var today = CashbackDailyProgress.Today;
            var wasCompleted = Repository.IsStoryCompletedToday(storyId, profileId, today);
            var isCompleted = false;
            (CashbackStreak Streak, bool JustBecameActive)? counted = null;

            // Together or not at all: a story whose record is complete is never counted again.
            DatabaseHelper.Instance.SQLManager.RunInTransaction(() =>
            {
                UpdateDailyProgressFromTaskData(storyId, profileId, today, task, total, finished, playedActivityIds);
                isCompleted = Repository.IsStoryCompletedToday(storyId, profileId, today);
                log.Info($"Story {storyId} - Task: {task}, Total: {total}, Finished: {finished}, IsCompletedToday: {isCompleted}, "
                    + $"WasAlreadyCompleted: {wasCompleted}");
                if (isCompleted && !wasCompleted) counted = UpdateStreakForCompletedStory(rules);
            });
            if (isCompleted && wasCompleted) log.Info($"Story {storyId} already completed and counted today, skipping");
            if (counted is not var (streak, justBecameActive)) return;

            DatabaseHelper.Instance.SQLManager.AfterCommit(() =>
            {
                CashbackData.UpdateStreak(streak);
                SaveStreakToStorage();
                if (justBecameActive) OnUserBecameActive(streak);
                log.Info($"Story {storyId} counted and streak updated");
            });
        });

    public static List<int> GetCompletedStoryIdsToday(int profileId) =>
        Repository.GetCompletedStoryIdsToday(profileId, CashbackDailyProgress.Today);

    static void UpdateDailyProgressFromTaskData(
        int storyId, int profileId, string date, StoryTask task, int total, int finished, IReadOnlyList<int>? playedIds) =>
        Attempt.To($"{Tag} Error updating daily progress: ", () =>
        {
            if (Repository.GetOrCreateDailyProgress(storyId, profileId, date) is not { } progress) return;

            switch (task)
            {
                case StoryTask.Read:
                    progress.IsReadingTaskCompleted |= finished >= total;
                    if (total > 0) Repository.SaveDailyProgress(progress);
                    break;
                case StoryTask.Play:
                    if (total > 0) progress.TotalActivities = total;
                    if (AddPlayed(progress, finished, playedIds) || total > 0) Repository.SaveDailyProgress(progress);
                    break;
                default:
                    log.Info($"Cashback doesn't support this task type: {task}");
                    break;
            }
        });

    /// <summary>By their ids where these are known, so that an activity played twice counts once. True when any is new.</summary>
    static bool AddPlayed(CashbackDailyProgress progress, int finished, IReadOnlyList<int>? playedIds)
    {
        if (playedIds is not { Count: > 0 })
        {
            if (finished <= progress.ActivitiesCompleted) return false;

            progress.ActivitiesCompleted = finished;
            return true;
        }

        var known = progress.GetActivitiesList();
        List<int> all = [.. known, .. playedIds.Except(known)];
        if (all.Count == known.Count) return false;

        progress.SetActivitiesList(all);
        progress.ActivitiesCompleted = all.Count;
        return true;
    }

    /// <summary>Counts in a copy, which takes the streak's place only once the transaction has gone through.</summary>
    static (CashbackStreak Streak, bool JustBecameActive)? UpdateStreakForCompletedStory(CashbackRules rules)
    {
        if (CashbackData.Streak is not { } current)
        {
            log.Warning("Streak data not available");
            return null;
        }

        var streak = current with { };
        var before = streak.StoriesCompletedToday++;
        if (streak.StoriesCompletedToday == rules.StoriesRequired) Lengthen(streak);
        streak.LastUpdatedTimestamp = Clock.UnixSeconds;

        var justBecameActive = CashbackData.CheckIfJustBecameActive(before, streak.StoriesCompletedToday);
        StreakPreference.Stage(streak);
        log.Info($"Updated streak - CurrentStreak: {streak.CurrentStreak}, StoriesCompletedToday: {streak.StoriesCompletedToday}, "
            + $"IsNewDay: {before == 0}, JustBecameActive: {justBecameActive}");
        return (streak, justBecameActive);
    }

    static void Lengthen(CashbackStreak streak)
    {
        streak.PreviousStreak = streak.CurrentStreak++;
        streak.MaxStreak = Math.Max(streak.MaxStreak, streak.CurrentStreak);
        log.Info($"Daily goal completed! Streak increased to {streak.CurrentStreak} and MaxStreak updated to {streak.MaxStreak}");
    }

    static void SaveStreakToStorage() => Attempt.To($"{Tag} Error saving streak to storage: ", StreakPreference.SaveStaged);

    static void OnUserBecameActive(CashbackStreak streak)
    {
        log.Info($"User just became ACTIVE! CurrentStreak: {streak.CurrentStreak}, "
            + $"StoriesCompletedToday: {streak.StoriesCompletedToday}");
        ObserverManager.TriggerEvent(new StreakJustBecameActiveEvent());
    }
}

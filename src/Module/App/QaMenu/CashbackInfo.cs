/*
 * Builds one text about the reading streak from the static cashback data, in a fixed order: clock,
 * flags, rules, streak, then the stories finished today. Describe appends section by section and
 * returns as soon as it finds no streak, so the last two sections appear together or not at all.
 * The ShowInfo item of the QA menu passes the method to the log.
 */
using System.Globalization;
using System.Text;
using Pivran.Config;
using Pivran.Data.CashbackData;
using Pivran.User;

namespace Pivran.Support.Cheat;

/// <summary>The state of the reading streak, as one message for the log.</summary>
static class CashbackInfo
{
    public static string Describe()
    {
        var text = new StringBuilder($"[Cashback Info]\nNgày hiện tại: {Utc(Clock.UtcNow)}\n");
        text.Append($"IsParticipant: {CashbackData.IsParticipant}\nIsInitialized: {CashbackData.IsInitialized}\n");

        var rules = CashbackData.Rules;
        text.Append(rules is null ? "\nRules: null\n" : $"\nRules:\n  StoriesRequired: {rules.StoriesRequired}\n");
        if (rules?.StoryCompletion is { } shares)
        {
            text.Append($"  ReadTaskPercent: {shares.ReadTaskPercent}%\n");
            text.Append($"  ActivityTaskPercent: {shares.ActivityTaskPercent}%\n");
            text.Append($"  SpeakTaskPercent: {shares.SpeakTaskPercent}%\n");
        }

        if (CashbackData.Streak is not { } streak)
            return text.Append("\nStreak: null\n").ToString();

        // Unix seconds. A value below 1 counts as never updated and prints "Chưa có", where
        // converting 0 would print a date in 1970.
        var updated = streak.LastUpdatedTimestamp;
        text.Append($"\nStreak:\n  CurrentStreak: {streak.CurrentStreak}\n");
        text.Append($"  StoriesCompletedToday: {streak.StoriesCompletedToday}\n");
        text.Append($"  LastUpdated: {(updated < 1 ? "Chưa có" : Utc(DateTimeOffset.FromUnixTimeSeconds(updated)))}\n");
        // The pattern asks for at least one element, so an empty list takes the "Không có" text
        // below.
        text.Append(StoriesOfToday() is [_, ..] ids
            ? $"\n  Story IDs đã hoàn thành trong ngày ({ids.Count}):\n  {string.Join(", ", ids)}\n"
            : "\n  Story IDs đã hoàn thành trong ngày: Không có\n");
        return text.ToString();
    }

    /// <summary>
    /// The calculator runs only for an initialized participant with a positive profile ID. ToList
    /// stays inside the lambda so that errors raised while the IDs are enumerated also fall under
    /// Attempt.Or.
    /// </summary>
    static List<int> StoriesOfToday() => CashbackData.IsParticipant && CashbackData.IsInitialized && UserData.ProfileID > 0
        ? Attempt.Or([], "[CheatSystem] Error getting completed story IDs: ",
            () => CashbackStreakCalculator.GetCompletedStoryIdsToday(UserData.ProfileID).Order().ToList())
        : [];

    /// <summary>
    /// The quoted 'UTC' is literal text and converts nothing, so callers must pass a time whose
    /// offset is already zero, as FromUnixTimeSeconds returns.
    /// </summary>
    static string Utc(DateTimeOffset time) => time.ToString("yyyy-MM-dd HH:mm:ss 'UTC'", CultureInfo.InvariantCulture);
}

using Pivran.Data.Models;

namespace Pivran.Data.CashbackData;

/// <summary>The UTC days of a reading streak, as numbers, and whether one was missed. The clock may have been wrong meanwhile.</summary>
static class StreakDay
{
    const long Seconds = 24 * 60 * 60;

    public static long Today => Of(Clock.UnixSeconds);

    public static long Of(long unixSeconds) => unixSeconds / Seconds;

    /// <param name="days">Those on which enough was read.</param>
    public static bool IsBroken(CashbackStreak streak, CashbackRules? rules, IEnumerable<long> days, long today)
    {
        // A streak from the server comes without its days, but with the count of the last one.
        var lastSeen = Of(streak.LastUpdatedTimestamp);
        var lastRead = days.Where(day => day <= today).DefaultIfEmpty().Max();
        if (streak.StoriesCompletedToday >= rules?.StoriesRequired)
            lastRead = Math.Max(lastRead, lastSeen);

        // With the clock set back, then or now, nobody knows how many days have really passed.
        var wasSetBack = today < lastSeen || lastSeen < lastRead;
        return !wasSetBack && lastRead < today - 1;
    }
}

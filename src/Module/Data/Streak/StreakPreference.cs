using Newtonsoft.Json;
using Pivran.Data.Models;
using Pivran.Game.Helper;
using static Pivran.Config.StaticStorage.Cashback;

namespace Pivran.Data.CashbackData;

/// <summary>The streak of the current child as it lies in the preferences.</summary>
static class StreakPreference
{
    static string Key => GetCashbackStreakKey(User.UserData.ProfileID);

    /// <exception cref="JsonException">What is stored cannot be read.</exception>
    public static CashbackStreak? Load() =>
        JsonConvert.DeserializeObject<CashbackStreak>(SimpleStorageHelper.GetStringForKey(Key));

    /// <summary>To the disk at once: the day's records are there, and would keep their stories from counting again.</summary>
    public static void Save(CashbackStreak streak)
    {
        SimpleStorageHelper.SetStringForKey(Key, JsonConvert.SerializeObject(streak));
        Preferences.Save();
    }
}

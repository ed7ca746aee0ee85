using Newtonsoft.Json;
using Pivran.Data.Models;
using Pivran.Game.Helper;
using Pivran.Service.Helper;
using static Pivran.Config.StaticStorage.Cashback;

namespace Pivran.Data.CashbackData;

/// <summary>
/// The streak of the current child as it lies in the preferences. These cannot join the transaction of a day's record,
/// so a streak that changes with one passes through a table, where the next start finds it if the program is killed between.
/// </summary>
static class StreakPreference
{
    static string Key => GetCashbackStreakKey(User.UserData.ProfileID);

    static SqlManager Database => DatabaseHelper.Instance.SQLManager;

    /// <exception cref="JsonException">What is stored cannot be read.</exception>
    public static CashbackStreak? Load()
    {
        SaveStaged();
        return JsonConvert.DeserializeObject<CashbackStreak>(SimpleStorageHelper.GetStringForKey(Key));
    }

    public static void Save(CashbackStreak streak) => Save(JsonConvert.SerializeObject(streak));

    /// <summary>Call it inside the transaction, and <see cref="SaveStaged"/> after it.</summary>
    public static void Stage(CashbackStreak streak)
    {
        Database.Execute("CREATE TABLE IF NOT EXISTS StagedStreak (preference TEXT PRIMARY KEY, json TEXT)");
        Database.Execute("INSERT OR REPLACE INTO StagedStreak VALUES (?, ?)", Key, JsonConvert.SerializeObject(streak));
    }

    public static void SaveStaged()
    {
        if (!Database.TableExists("StagedStreak")) return;
        if (Database.QueryGeneric("SELECT json FROM StagedStreak WHERE preference = ?", Key) is not [var staged]) return;

        Save(staged.Text("json")!);
        Database.Execute("DELETE FROM StagedStreak WHERE preference = ?", Key);
    }

    static void Save(string json)
    {
        SimpleStorageHelper.SetStringForKey(Key, json);
        Preferences.Save();
    }
}

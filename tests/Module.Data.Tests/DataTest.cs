using Pivran.Course;
using Pivran.Data.Models.ORM;
using Pivran.DataRepository;
using Pivran.Service.Helper;
using Pivran.User;
using PivranBase.Observer;

namespace Pivran.Tests.Data;

/// <summary>An open database with empty tables, and two children of whom An is the active one.</summary>
public abstract class DataTest : IDisposable
{
    protected const int An = ScriptedHost.ProfileId, Binh = 40;

    protected readonly Stage stage = new();

    protected DataTest() => stage.StartDatabase();

    protected static DataRepositoryHelper Repository => DataRepositoryHelper.Instance;

    public virtual void Dispose() => stage.Dispose();

    protected static long DaysAgo(int days) => Clock.UnixSeconds - days * 86_400L;

    protected static string Titles<T>(DataPage<T> page) where T : HomeItem =>
        string.Join(' ', page.data.Select(item => item.title));

    protected static void SwitchTo(int child)
    {
        var old = UserData.ProfileID;
        UserData.Profile.Id = child;
        ObserverManager.TriggerEvent(new ProfileChangedEvent(old, child, "", ""));
    }

    /// <summary>Lets the matching writes fail, as a full disk would.</summary>
    /// <param name="how">"ROLLBACK" lets SQLite end the whole transaction by itself, as it does after some failures.</param>
    protected void Refuse(string write, string condition = "TRUE", string how = "ABORT") => stage.Database.Execute(
        "CREATE TRIGGER refusal BEFORE " + write + " WHEN " + condition + " BEGIN SELECT RAISE(" + how + ", 'refused'); END");

    protected void StopRefusing() => stage.Database.Execute("DROP TRIGGER refusal");

    protected static StoryProgress Read(int story, int child = An) =>
        new() { storyId = story, profileId = child, isListening = true };
}

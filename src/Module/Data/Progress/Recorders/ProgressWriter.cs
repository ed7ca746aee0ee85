using Pivran.Data;
using Pivran.Service.Helper;
using Pivran.User;

namespace Pivran.Game.SyncSystem.Helpers;

/// <summary>
/// Stores all that a child has achieved in one moment, or nothing of it. What could not be stored, as on a full disk, is kept in
/// memory and tried again with each later step.
/// </summary>
public static class ProgressWriter
{
    static readonly List<(int ProfileId, Action Steps)> unstored = [];

    static SqlManager Database => DatabaseHelper.Instance.SQLManager;

    static ProgressWriter() => Runtime.OnReset(unstored.Clear);

    /// <summary>Something that the current child has done is not stored yet, and may not be shown as done.</summary>
    public static bool IsBehind => unstored.Exists(moment => moment.ProfileId == UserData.ProfileID);

    /// <param name="steps">May run several times. What they show or change in memory goes into <see cref="WhenStored"/>.</param>
    public static void Store(Action steps)
    {
        unstored.Add((UserData.ProfileID, steps));
        TryAgain();
    }

    /// <summary>For the steps: what is to follow once all of them are stored.</summary>
    public static void WhenStored(Action change) => Database.AfterCommit(change);

    public static void TryAgain()
    {
        // The steps know only the current child.
        foreach (var moment in unstored.FindAll(moment => moment.ProfileId == UserData.ProfileID))
        {
            Attempt.To("Progress could not be stored yet: ", () => Database.StoreWhole(() =>
            {
                // Before all else that follows, which may show what is stored, or store more.
                WhenStored(() => unstored.Remove(moment));
                moment.Steps();
            }));
        }
    }
}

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

    /// <summary>The steps know only the current child.</summary>
    static List<(int ProfileId, Action Steps)> UnstoredOfPresentChild =>
        unstored.FindAll(moment => moment.ProfileId == UserData.ProfileID);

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
        foreach (var moment in UnstoredOfPresentChild)
        {
            Attempt.To("Progress could not be stored yet: ", () => Database.StoreWhole(() =>
            {
                // Before all else that follows, which may show what is stored, or store more.
                WhenStored(() => unstored.Remove(moment));
                moment.Steps();
            }));
        }
    }

    /// <summary>
    /// For the end of the program, and for every child who has used it. Where one table fails for good, such as that of the streak,
    /// the others still get what is theirs.
    /// </summary>
    public static void TryLastTime()
    {
        var presentId = UserData.ProfileID;
        foreach (var profileId in unstored.Select(moment => moment.ProfileId).Distinct().ToList())
        {
            UserData.Profile.Id = profileId;
            TryAgain();
            foreach (var moment in UnstoredOfPresentChild)
                Attempt.To("Some progress is lost: ", moment.Steps);
        }

        UserData.Profile.Id = presentId;
    }
}

/*
 * Decides the A/B tag of the current user from two facts: a stored flag, keyed by user id, and an
 * RC value held in memory until a reset empties it.
 */
using Pivran.Game.Helper;
using Pivran.User;

namespace Pivran.Config;

/// <summary>The A/B tag that learning events carry for users whom onboarding sent straight to the video home.</summary>
public static class ABTestHomeVideoConfig
{
    static readonly TaggedLog log = new("[ABTestHomeVideoConfig]");

    static string cachedRcValue = "";

    public static bool HasCameFromObdVideo => SimpleStorageHelper.GetBoolForKey(Key);

    static string Key => $"tag_test_home_video_obd_{UserData.UserID}";

    static ABTestHomeVideoConfig() => Runtime.OnReset(() => cachedRcValue = "");

    public static void SetCachedRcValue(string? value)
    {
        cachedRcValue = value ?? "";
        log.Info($"Set cached RC value to <color=green>{value}</color>");
    }

    public static void MarkCameFromObdVideo()
    {
        if (HasCameFromObdVideo)
            return;

        SimpleStorageHelper.SetBoolForKey(Key, true);
        log.Info($"Mark user {UserData.UserID} came from OBD -> home_video");
    }

    /// <summary>
    /// Both facts are needed: a flagged user with an empty cached value gets "Baseline", and so
    /// does an unflagged user while "B" is cached.
    /// </summary>
    public static string ResolveTag() => HasCameFromObdVideo && cachedRcValue != "" ? cachedRcValue : "Baseline";
}

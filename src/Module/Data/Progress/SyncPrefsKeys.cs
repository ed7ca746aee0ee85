namespace Pivran.Game.SyncSystem.Core;

/// <summary>The preferences that hold where each child stands.</summary>
public static class SyncPrefsKeys
{
    public const string SyncVersionPrefix = "sync_version_";

    public static string GetStoryCurrentLevelKey(string profileId) => $"story_current_level_{profileId}";

    public static string GetStoryCurrentLessonIdKey(string profileId) => $"story_current_lesson_id_{profileId}";

    /// <summary>The story level that the host gives for the child, used when the server knows none.</summary>
    public static string GetStoryCurrentLocalLevelIdKey(string profileId) => $"story_current_local_level_id_{profileId}";

    public static string GetReadingChallengeStoryCurrentLevelKey(string profileId) =>
        $"reading_challenge_story_current_level_{profileId}";

    public static string GetLessonCurrentLevelKey(string profileId) => $"lesson_current_level_{profileId}";

    public static string GetLessonCurrentLessonIdKey(int levelId, string profileId) =>
        $"lesson_current_lesson_id_{levelId}_{profileId}";

    public static string GetAudioBookCurrentLevelKey(string profileId) => $"audio_book_current_level_{profileId}";

    public static string GetAudioBookCurrentLessonIdKey(string profileId) => $"audio_book_current_lesson_id_{profileId}";

    public static string GetVideoCurrentLessonIdKey(string profileId) => $"video_current_lesson_id_{profileId}";

    public static string GetStoryCupKey(string profileId, string storyId, bool isReadingChallenge) =>
        $"{(isReadingChallenge ? "reading_challenge_" : "")}story_cup_{profileId}_{storyId}";

    public static string GetSyncVersionKey(string profileId) => SyncVersionPrefix + profileId;

    /// <summary>The versions outlive lost progress, and would keep the server from sending it again.</summary>
    public static void ForgetSyncVersions()
    {
        Preferences.DeleteStartingWith(SyncVersionPrefix);
        Preferences.Save();
    }
}

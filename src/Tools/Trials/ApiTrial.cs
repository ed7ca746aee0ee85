/*
 * Runs a network or sync trial for a pressed key and writes what comes back to the log. T and R
 * ask the API for the development account's progress directly through AskForProgress; Y and S go
 * through SyncHelper, which holds the sync state; D lists its default values, and K calls a
 * separate endpoint. The asynchronous trials are started and not awaited, so they catch their own
 * exceptions and log them, and one may still be running when the next key is pressed. List and
 * Show turn the helper's loosely typed values into text.
 */
namespace Pivran.Support.API;

using Newtonsoft.Json;
using Pivran.Game.Helper;
using Pivran.Game.Model.SyncData;
using Pivran.Game.SyncSystem.Core;
using Pivran.User;

/// <summary>For developers: tries the API front and the progress sync from the keyboard, as the development account.</summary>
public sealed class Test : Component
{
    const long TestVersion = 1;

    /// <summary>
    /// The order matters, as an entry goes to the first group whose prefix its key starts with. The
    /// empty prefix matches any key and so must stay last: a key such as DefaultStoryLevel goes to
    /// the stories, DefaultLanguage to the global group.
    /// </summary>
    static readonly (string Title, string Prefix)[] DefaultGroups =
    [
        ("📚 STORY DEFAULTS:", "DefaultStory"), ("🎧 AUDIOBOOK DEFAULTS:", "DefaultAudioBook"),
        ("📖 LESSON DEFAULTS:", "DefaultLesson"), ("📺 VIDEO DEFAULTS:", "DefaultVideo"), ("🌍 GLOBAL DEFAULTS:", ""),
    ];

    protected override void OnFrame()
    {
        // At most one trial starts in a frame: when several keys go down together, the first in
        // this chain wins.
        if (Input.KeyWentDown(Key.T))
            CallSyncProfileAPIWithConstants(DevelopmentAccount.UserId, DevelopmentAccount.ProfileId, TestVersion, 1).Forget();
        else if (Input.KeyWentDown(Key.Y))
            TestSyncSystemAPIIntegration().Forget();
        else if (Input.KeyWentDown(Key.R))
            TestRawAPIResponse().Forget();
        else if (Input.KeyWentDown(Key.D))
            TestDefaultValues();
        else if (Input.KeyWentDown(Key.S))
            TestSessionCache();
        else if (Input.KeyWentDown(Key.K))
            LoadLevelKindy().Forget();
    }

    static Task<SyncData?> AskForProgress(long userId, long profileId, long version, int isCheckLoadUpdate) =>
        APIHelper.Instance.GetAsync<SyncData>(Service.App, "api/v7/sync/sync-profile", new()
        {
            ["is_check_load_update"] = isCheckLoadUpdate,
            ["users_id"] = userId,
            ["profile_id"] = profileId,
            ["version"] = version,
        }, isPriority: true);

    static async Task CallSyncProfileAPIWithConstants(long userId, long profileId, long version, int isCheckLoadUpdate)
    {
        Log.Info($"Calling Sync Profile API - Users ID: {userId}, Profile ID: {profileId}, Version: {version}");
        try
        {
            var progress = await AskForProgress(userId, profileId, version, isCheckLoadUpdate);
            // Json.NET writes a null answer as the text null, so this line needs no check; the
            // details below do.
            Log.Info($"Sync Profile API Success - Response: {JsonConvert.SerializeObject(progress)}");
            Log.Info("Sync profile completed successfully");
            if (progress is null)
                return;

            Log.Info($"Sync Version: {progress.Version}, Current Model: {progress.CurrentModel}");
            // Missing sections leave the place after the colon empty instead of throwing.
            Log.Info($"Story Current Level: {progress.Model?.Story?.CurrentLevel}");
            Log.Info($"AudioBook Current Level: {progress.Model?.AudioBook?.CurrentLevel}");
            Log.Info($"Lesson Current Level: {progress.Model?.Lesson?.CurrentLevel}");
        }
        catch (Exception error)
        {
            Log.Error(error is ApiException refusal
                ? $"Sync Profile API Error - Code: {refusal.StatusCode}, Message: {error.Message}"
                : $"Sync Profile General Error: {error.Message}");
            Log.Error($"Failed to sync profile: {error.Message}");
        }
    }

    static async Task TestSyncSystemAPIIntegration()
    {
        try
        {
            if (!SyncHelper.Instance.IsInitialized)
                SyncHelper.Instance.Initialize();

            Log.Info("Starting sync system API integration test...");
            // False means the sync failed without an exception, and the debug info is then not
            // listed.
            if (!await SyncHelper.Instance.SyncCurrentProfile())
            {
                Log.Error("❌ Sync system API integration test failed!");
                return;
            }

            Log.Info("✅ Sync system API integration test completed successfully!");
            foreach (var (name, value) in SyncHelper.Instance.GetDebugInfo())
                Log.Info($"Debug Info - {name}: {Show(value)}");
        }
        catch (Exception error)
        {
            Log.Error($"❌ Sync system API integration test error: {error.Message}");
        }
    }

    static async Task TestRawAPIResponse()
    {
        Log.Info("=== RAW API RESPONSE TEST ===");
        Log.Info("🔄 Calling sync-profile API...");
        try
        {
            // Asks with version 0, where T asks with TestVersion; the rest of the request is the
            // same.
            if (await AskForProgress(DevelopmentAccount.UserId, DevelopmentAccount.ProfileId, 0, 1) is { } progress)
                Describe(progress);
            else
                Log.Error("❌ API returned null data");
        }
        catch (Exception error)
        {
            Log.Error($"❌ Raw API test failed: {error.Message}");
            Log.Error($"   Stack trace: {error.StackTrace}");
        }

        // Stands outside the try, so the closing line is logged after success, null and exception
        // alike.
        Log.Info("=== END RAW API RESPONSE TEST ===");

        static void Describe(SyncData progress)
        {
            var story = progress.Model?.Story;
            var lesson = progress.Model?.Lesson;
            Log.Info($"  Current model: {progress.CurrentModel}, version: {progress.Version}");
            Log.Info(
                $"  Story: level {story?.CurrentLevel}, at {story?.CurrentLessonId}, {story?.Lessons?.Count} lessons");
            Log.Info($"  Lesson: level {lesson?.CurrentLevel}");
            // Lessons keep a current id for each level, unlike the story's single one. A missing
            // section or map becomes an empty list, so nothing is looped over.
            foreach (var (level, lessonId) in lesson?.CurrentLessonId ?? [])
                Log.Info($"    * Level {level}: {lessonId}");
            Log.Info("🎯 Raw API response test completed successfully!");
        }
    }

    static void TestDefaultValues()
    {
        Log.Info("=== DEFAULT VALUES TEST ===");
        try
        {
            // ToLookup reads the entries at once, so failures in the helper land in the catch. A
            // title without entries yields an empty group, not an error.
            var groups = SyncHelper.Instance.GetDefaultValuesDebugInfo()
                .ToLookup(entry => DefaultGroups.First(group => entry.Key.StartsWith(group.Prefix)).Title);
            foreach (var (title, _) in DefaultGroups)
            {
                Log.Info(title);
                List(groups[title]);
            }
        }
        catch (Exception error)
        {
            Log.Error($"❌ Error getting default values: {error.Message}");
            Log.Info($"  A new child starts with the stories of level {SyncHelper.DEFAULT_STORY_LEVEL}.");
        }

        Log.Info("=== END DEFAULT VALUES TEST ===");
    }

    static void TestSessionCache()
    {
        Log.Info("=== SESSION CACHE TEST ===");
        try
        {
            var profileId = $"{UserData.ProfileID}";
            Log.Info($"Profile {profileId} synced in this run: {SyncHelper.Instance.IsProfileSyncedInSession(profileId)}");
            // The entry is typed as an object, so it must really be a dictionary of this type;
            // otherwise the cast throws and the catch logs it.
            List((Dictionary<string, object?>)SyncHelper.Instance.GetDebugInfo()["SessionCache"]!);
            Log.Info("Press Y to sync. A profile is asked for once in a run.");
        }
        catch (Exception error)
        {
            Log.Error($"❌ Session cache test failed: {error.Message}");
        }

        Log.Info("=== END SESSION CACHE TEST ===");
    }

    static async Task LoadLevelKindy()
    {
        try
        {
            var result = await APIHelper.Instance.GetAsync<DataTest>(
                Service.PlatformGo, "app/account/load-level-kindy", new() { ["xxx"] = "2" });
            // DataTest has no members, so an answer prints as DataTest { } and a null one as
            // nothing: the line tells only whether an object came back.
            DebugPivran.LogError(() => $"{result}");
        }
        catch (Exception error)
        {
            DebugPivran.LogError(() => error.Message);
        }
    }

    static void List(IEnumerable<KeyValuePair<string, object?>> entries)
    {
        foreach (var (name, value) in entries)
            Log.Info($"  {name}: {Show(value)}");
    }

    /// <summary>
    /// A dictionary's own ToString gives its type name, hence the JSON. Other values use their
    /// ToString, and null becomes an empty string.
    /// </summary>
    static string Show(object? value) =>
        value is System.Collections.IDictionary ? JsonConvert.SerializeObject(value) : $"{value}";

    sealed record DataTest;
}

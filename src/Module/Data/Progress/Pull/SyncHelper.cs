using Pivran.Game.Model.SyncData;
using Pivran.Game.SyncSystem.Helpers;
using Pivran.Support.API;
using Pivran.User;

namespace Pivran.Game.SyncSystem.Core;

using Pivran.Game.Helper;

/// <summary>
/// Starts the progress system and pulls each child's progress from the server, once a run. Nothing is sent back.
/// </summary>
public sealed partial class SyncHelper
{
    readonly HashSet<string> _syncedProfilesInSession = [];
    readonly Dictionary<string, SyncOperation> _activeSyncOperations = [];
    readonly Dictionary<string, DateTimeOffset> _lastSyncTimes = [];

    static SyncHelper() => Runtime.OnReset(() => Instance = new());

    public event Action<string, SyncStatus>? OnSyncStatusChanged;
    public event Action<string, SyncData>? OnSyncCompleted;
    public event Action<string, string>? OnSyncFailed;
#pragma warning disable CS0067 // The server's newer copy always wins, so there is never a conflict to report.
    public event Action<string, ConflictResolution>? OnConflictResolved;
#pragma warning restore CS0067

    public static SyncHelper Instance { get; private set; } = new();

    public bool IsInitialized { get; private set; }

    static string CurrentProfileId => UserData.ProfileID.ToString();
    static bool IsValidSession => UserData.UserID > 0 && UserData.ProfileID > 0;

    public void Initialize()
    {
        // Before the test, so that the boot's retry makes tables that could not be made the first time.
        SyncDataManager.Instance.Initialize();
        if (IsInitialized) return;

        SyncProgressManager.Instance.Initialize();

        var events = SyncEventManager.Instance;
        OnSyncStatusChanged += events.TriggerSyncStatusChanged;
        OnSyncFailed += events.TriggerSyncFailed;
        OnConflictResolved += events.TriggerConflictResolved;
        SyncDataManager.Instance.OnDataUpdated += profileId => events.TriggerDataRefreshed(profileId.ToString());

        SyncStoryHelper.Instance.Initialize();
        ReadingChallengeStoryHelper.Instance.Initialize();
        SyncLessonHelper.Instance.Initialize();
        SyncAudioHelper.Instance.Initialize();
        SyncVideoHelper.Instance.Initialize();
        DebugPivran.Log(() => "All feature helpers (Story, Lesson, Audio, Video) initialized successfully");

        IsInitialized = true;
        DebugPivran.Log(() => "SyncHelper initialized successfully with direct sync operations and all feature helpers");
    }

    /// <summary>The boot's step: false makes it offer a retry.</summary>
    public async Task<bool> SyncCurrentProfileData() => IsValidSession
        ? await SyncProfileData(CurrentProfileId)
        : Decline("Cannot sync current profile - invalid user session");

    /// <summary>The pull that a tester asks for; it also notes the time.</summary>
    public async Task<bool> SyncCurrentProfile()
    {
        if (!IsInitialized) return Decline("Cannot sync: not initialized");
        if (!IsValidSession) return Decline("Cannot sync without valid user session");

        var profileId = CurrentProfileId;
        DebugPivran.Log(() => $"Starting manual sync for profile {profileId}");
        if (!await SyncCurrentProfileData()) return Fail($"Manual sync failed for profile {profileId}");

        _lastSyncTimes[profileId] = Clock.UtcNow;
        DebugPivran.Log(() => $"Manual sync completed successfully for profile {profileId}");
        return true;
    }

    public async Task<bool> SyncProfileData(string profileId)
    {
        if (!IsInitialized) return Fail("SyncHelper not initialized");
        if (string.IsNullOrEmpty(profileId)) return Fail("Cannot sync profile data - invalid profile ID");

        if (IsProfileSyncedInSession(profileId))
        {
            DebugPivran.Log(() => $"Profile {profileId} already synced in current session, using local data");
            SyncEventManager.Instance.TriggerDataRefreshed(profileId);
            return true;
        }

        try
        {
            DebugPivran.Log(() => $"First time syncing profile {profileId} in this session, calling API...");
            var answer = await LoadSyncDataFromAPI(profileId);
            if (answer == null) return Decline("Failed to load sync data from API - no fallback available");
            if (!await SyncWithServerData(profileId, answer)) return Fail($"Profile data sync failed for profile {profileId}");

            _syncedProfilesInSession.Add(profileId);
            DebugPivran.Log(() => $"Profile data sync completed successfully for profile {profileId}, added to session cache");
            SyncEventManager.Instance.TriggerDataRefreshed(profileId);
            return true;
        }
        catch (Exception error)
        {
            return Fail($"Error during profile data sync for profile {profileId}: {error.Message}");
        }
    }

    /// <summary>The server's answer with its gaps filled, or null after a failure, which is logged.</summary>
    public async Task<SyncData?> LoadSyncDataFromAPI(string profileId)
    {
        if (!int.TryParse(profileId, out var profile)) return NoAnswer($"Invalid profile ID: {profileId}");

        var version = GetSyncVersion(profileId);
        Dictionary<string, object?> parameters = new()
        {
            ["is_check_load_update"] = 1,
            ["users_id"] = UserData.UserID,
            ["profile_id"] = profile,
            ["version"] = version,
        };
        DebugPivran.Log(() => $"Calling sync-profile API for profile {profileId} with version {version}");
        try
        {
            var answer = await APIHelper.Instance.GetAsync<SyncData>(
                Service.App, "api/v7/sync/sync-profile", parameters, isPriority: true);
            if (answer == null) return NoAnswer($"API returned null sync data for profile {profileId}");

            DebugPivran.Log(() => $"Successfully loaded sync data from API for profile {profileId}, version: {answer.Version}");
            ApplyDefaultValues(profileId, answer);
            return answer;
        }
        catch (ApiException error)
        {
            return NoAnswer(
                $"API error loading sync data for profile {profileId}: Code {error.StatusCode}, Message: {error.Message}");
        }
        catch (Exception error)
        {
            return NoAnswer($"Error loading sync data from API for profile {profileId}: {error.Message}");
        }
    }

    public bool IsProfileSyncedInSession(string profileId) => _syncedProfilesInSession.Contains(profileId);

    public SyncStatus GetSyncStatus() => _activeSyncOperations.GetValueOrDefault(CurrentProfileId)?.Status ?? SyncStatus.Synced;

    public bool IsSyncRequired() => UserData.ProfileID > 0 && SyncDataManager.Instance.IsSyncRequired(UserData.ProfileID);

    public DateTimeOffset? GetLastSyncTime() => _lastSyncTimes.TryGetValue(CurrentProfileId, out var time) ? time : null;

    public Dictionary<string, object?> GetDebugInfo() => new()
    {
        ["IsInitialized"] = IsInitialized,
        ["CurrentUserId"] = UserData.UserID,
        ["CurrentProfileId"] = UserData.ProfileID,
        ["SyncStatus"] = GetSyncStatus(),
        ["IsSyncRequired"] = IsSyncRequired(),
        ["LastSyncTime"] = GetLastSyncTime(),
        ["CurrentSyncVersion"] = GetSyncVersion(CurrentProfileId),
        ["IsValidSession"] = IsValidSession,
        ["EventSubscriptions"] = SyncEventManager.Instance.GetSubscriptionCounts(),
        ["ActiveSyncOperations"] = _activeSyncOperations.Count,
        ["SessionCache"] = new Dictionary<string, object?>
        {
            ["SyncedProfilesCount"] = _syncedProfilesInSession.Count,
            ["SyncedProfiles"] = string.Join(", ", _syncedProfilesInSession),
            ["CurrentProfileSynced"] = IsProfileSyncedInSession(CurrentProfileId),
        },
        ["DefaultValues"] = GetDefaultValuesDebugInfo(),
        ["Architecture"] = "User and profile come from the user session. This coordinator pulls with a version check and "
            + "central defaults, the session cache prevents a second request for a profile, and the recorders track progress.",
    };

    static bool Decline(string warning)
    {
        DebugPivran.LogWarning(() => warning);
        return false;
    }

    static bool Fail(string error)
    {
        DebugPivran.LogError(() => error);
        return false;
    }

    static SyncData? NoAnswer(string error)
    {
        DebugPivran.LogError(() => error);
        return null;
    }
}

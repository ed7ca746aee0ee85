/*
 * Raises in-process notifications about a child's progress and about syncing. Callers go through
 * the shared Instance: a trigger invokes its own event first, on the calling thread, and returns
 * once the listeners have run. The activity, completion and favourite triggers then pass on to the
 * general progress trigger, so a listener for a whole feature need not know the finer events. A
 * reset of the runtime puts a new object into Instance, so listeners have to subscribe again
 * afterwards.
 */
using System.Reflection;
using Pivran.Game.Model.SyncData;

namespace Pivran.Game.SyncSystem.Core;

/// <summary>
/// Tells what a child has just done and how the pull is going; events name the profile, then the feature, then the item.
/// Unlike the bus it does not shield a trigger from a listener that throws.
/// </summary>
public sealed class SyncEventManager
{
    /// <summary>
    /// The initializer of Instance runs before this body, so there is an object from the first use
    /// on. A reset swaps the object instead of emptying its events: whoever kept a reference to the
    /// old one still talks to the old listeners.
    /// </summary>
    static SyncEventManager() => Runtime.OnReset(() => Instance = new());

#pragma warning disable CS0067 // Some can be subscribed to although nothing in the module raises them.
    public event Action<string, FeatureType, string>? OnLessonProgressUpdated;
    public event Action<string, FeatureType, string, float>? OnLessonScoreUpdated;
    public event Action<string, FeatureType, string, int>? OnActivityCompleted;
    public event Action<string, FeatureType, string>? OnLessonCompleted;
    public event Action<string, FeatureType, string, bool>? OnLessonFavoriteChanged;
    public event Action<string, SyncStatus>? OnSyncStatusChanged;
    public event Action<string>? OnSyncStarted;
    public event Action<string>? OnSyncCompleted;
    public event Action<string, string>? OnSyncFailed;
    public event Action<string>? OnSyncRequired;
    public event Action<string>? OnDataRefreshed;
    public event Action<string, FeatureType>? OnFeatureDataUpdated;
    public event Action<string>? OnCacheCleared;
    public event Action<string, ConflictResolution>? OnConflictResolved;
    public event Action<string, List<string>>? OnConflictDetected;
    public event Action? OnNetworkConnected;
    public event Action? OnNetworkDisconnected;
    public event Action<bool>? OnOfflineModeChanged;
#pragma warning restore CS0067

    public static SyncEventManager Instance { get; private set; } = new();

    public void TriggerLessonProgressUpdated(string profileId, FeatureType featureType, string lessonId)
    {
        OnLessonProgressUpdated?.Invoke(profileId, featureType, lessonId);
        OnFeatureDataUpdated?.Invoke(profileId, featureType);
        DebugPivran.Log(() => $"Lesson progress updated: {profileId}/{featureType}/{lessonId}");
    }

    /// <summary>
    /// One call raises three events in a fixed order: OnActivityCompleted, OnLessonProgressUpdated,
    /// OnFeatureDataUpdated. An exception from a listener of the first keeps the other two from
    /// being raised.
    /// </summary>
    public void TriggerActivityCompleted(string profileId, FeatureType featureType, string lessonId, int activityIndex)
    {
        OnActivityCompleted?.Invoke(profileId, featureType, lessonId, activityIndex);
        TriggerLessonProgressUpdated(profileId, featureType, lessonId);
    }

    public void TriggerLessonCompleted(string profileId, FeatureType featureType, string lessonId)
    {
        OnLessonCompleted?.Invoke(profileId, featureType, lessonId);
        TriggerLessonProgressUpdated(profileId, featureType, lessonId);
    }

    public void TriggerLessonFavoriteChanged(string profileId, FeatureType featureType, string lessonId, bool isFavorite)
    {
        OnLessonFavoriteChanged?.Invoke(profileId, featureType, lessonId, isFavorite);
        TriggerLessonProgressUpdated(profileId, featureType, lessonId);
    }

    public void TriggerSyncStatusChanged(string profileId, SyncStatus status)
    {
        OnSyncStatusChanged?.Invoke(profileId, status);
        // The follow-up event is read only after the status listeners have run, so one that
        // subscribes to OnSyncStarted while handling InProgress is still called. Synced and Failed
        // have no follow-up here; a failure needs a message, which only TriggerSyncFailed takes.
        var followUp = status switch
        {
            SyncStatus.PendingSync => OnSyncRequired,
            SyncStatus.InProgress => OnSyncStarted,
            SyncStatus.Success => OnSyncCompleted,
            _ => null,
        };
        followUp?.Invoke(profileId);
    }

    /// <summary>
    /// Does not raise OnSyncStatusChanged, so a caller that wants status listeners to hear of the
    /// failure must also call TriggerSyncStatusChanged with Failed.
    /// </summary>
    public void TriggerSyncFailed(string profileId, string errorMessage)
    {
        OnSyncFailed?.Invoke(profileId, errorMessage);
        DebugPivran.LogError(() => $"Sync failed for profile {profileId}: {errorMessage}");
    }

    public void TriggerDataRefreshed(string profileId)
    {
        OnDataRefreshed?.Invoke(profileId);
        DebugPivran.Log(() => $"Data refreshed for profile {profileId}");
    }

    public void TriggerConflictResolved(string profileId, ConflictResolution resolution)
    {
        OnConflictResolved?.Invoke(profileId, resolution);
        DebugPivran.Log(() => $"Conflict resolved for profile {profileId}");
    }

    /// <summary>The number of listeners of each event. The events' own fields are all the fields there are.</summary>
    public Dictionary<string, int> GetSubscriptionCounts() => GetType()
        .GetFields(BindingFlags.Instance | BindingFlags.NonPublic)
        .OrderBy(field => field.MetadataToken)
        .ToDictionary(field => field.Name, field => (field.GetValue(this) as Delegate)?.GetInvocationList().Length ?? 0);
}

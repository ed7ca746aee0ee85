using Pivran.Game.Helper;
using Pivran.Game.Model.SyncData;
using Pivran.Service.Helper;

namespace Pivran.Game.SyncSystem.Core;

public sealed partial class SyncHelper
{
    /// <summary>The version of the last answer that was written whole; -1 before the first.</summary>
    public int GetSyncVersion(string profileId) =>
        SimpleStorageHelper.GetIntegerForKey(SyncPrefsKeys.GetSyncVersionKey(profileId), -1);

    public void SetSyncVersion(string profileId, int version)
    {
        SimpleStorageHelper.SetIntegerForKey(SyncPrefsKeys.GetSyncVersionKey(profileId), version);

        // At once: were it lost, the next start would write the same answer over what the child has done since.
        Preferences.Save();
        DebugPivran.Log(() => $"Set sync version to {version} for profile {profileId}");
    }

    /// <summary>Writes the answer if it is newer than the last one. An answer that is not newer is a success too.</summary>
    public Task<bool> SyncWithServerData(string profileId, SyncData? serverData) =>
        Task.FromResult(WriteIfNewer(profileId, serverData));

    bool WriteIfNewer(string profileId, SyncData? answer)
    {
        if (string.IsNullOrEmpty(profileId)) return Fail("Cannot sync empty profile ID");
        if (answer == null) return Fail("Cannot sync with null server data");

        var (server, current) = (answer.Version, GetSyncVersion(profileId));
        if (server <= current)
        {
            DebugPivran.Log(() =>
                $"Sync skipped for profile {profileId}: server version ({server}) <= current version ({current})");
            return true;
        }

        DebugPivran.Log(() => $"Starting sync for profile {profileId}: server version ({server}) > current version ({current})");
        var operation = new SyncOperation(profileId);
        if (!_activeSyncOperations.TryAdd(profileId, operation))
            return Decline($"Sync already in progress for profile {profileId}");

        try
        {
            return Write(operation, answer);
        }
        catch (Exception error)
        {
            OnSyncStatusChanged?.Invoke(profileId, SyncStatus.Failed);
            OnSyncFailed?.Invoke(profileId, error.Message);
            return Fail($"Sync exception for profile {profileId}: {error.Message}");
        }
        finally
        {
            _activeSyncOperations.Remove(profileId);
        }
    }

    bool Write(SyncOperation operation, SyncData answer)
    {
        var profileId = operation.ProfileId;
        OnSyncStatusChanged?.Invoke(profileId, SyncStatus.InProgress);
        if (!PerformSyncWithData(operation, answer))
        {
            OnSyncStatusChanged?.Invoke(profileId, SyncStatus.Failed);
            return Decline($"Sync failed for profile {profileId}");
        }

        // The version comes last, and only for a whole answer: the server does not send again what it thinks has arrived.
        SaveCurrentValuesToPrefs(profileId, answer);
        if (operation.UnsavedRows == 0) SetSyncVersion(profileId, answer.Version);
        else DebugPivran.LogWarning(() => $"{operation.UnsavedRows} rows of profile {profileId} were not saved - version kept");

        OnSyncStatusChanged?.Invoke(profileId, SyncStatus.Success);
        OnSyncCompleted?.Invoke(profileId, answer);
        DebugPivran.Log(() =>
            $"Sync completed successfully for profile {profileId} - version updated to {GetSyncVersion(profileId)}");
        return true;
    }

    bool PerformSyncWithData(SyncOperation operation, SyncData answer)
    {
        if (!int.TryParse(operation.ProfileId, out _)) return Fail($"Invalid profile ID format: {operation.ProfileId}");

        return Attempt.To($"Sync error for profile {operation.ProfileId}: ", () =>
        {
            SaveServerDataToSQLite(operation, answer.Model);
            DebugPivran.Log(() => $"Successfully synced data for profile {operation.ProfileId}");
        });
    }

    /// <summary>In one transaction: a year of progress would otherwise wait for the disk thousands of times.</summary>
    void SaveServerDataToSQLite(SyncOperation operation, ModelData? model)
    {
        var books = SyncProgressManager.Instance;
        try
        {
            DatabaseHelper.Instance.SQLManager.RunInTransaction(() =>
            {
                Save(books.Stories, model?.Story, story => story.Id);
                Save(books.ReadingChallenge, model?.ReadingChallenge, story => story.Id);
                Save(books.Lessons, model?.Lesson, lesson => lesson.Id);
                Save(books.AudioBooks, model?.AudioBook, book => book.AudioBookId);
                Save(books.Videos, model?.Video, video => video.Id);
            });
        }
        catch (Exception error)
        {
            DebugPivran.LogError(() => $"Error saving server data to SQLite: {error.Message}");
            throw;
        }

        void Save<T>(IProgressBook<T> book, FeatureProgress<T>? feature, Func<T, string?> idOf) where T : ItemProgress
        {
            foreach (var item in feature?.Lessons ?? [])
            {
                if (!int.TryParse(idOf(item), out _)) continue;

                var isRead = book.TryGet(idOf(item), operation.ProfileId, out var known);
                if (known is not null) ProgressMerge.Add(known, to: item);
                if (!isRead || !book.Save(idOf(item), operation.ProfileId, item)) operation.UnsavedRows++;
            }
        }
    }
}

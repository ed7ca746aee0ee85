using Pivran.Game.Helper;
using Pivran.Game.Model.SyncData;
using Pivran.Game.SyncSystem.Core;
using Pivran.Service.Helper;
using Pivran.User;

namespace Pivran.Game.SyncSystem.Helpers;

/// <summary>
/// Records and answers the active child's progress on one kind of item, on this device only. Nothing here throws.
/// </summary>
public abstract class ProgressRecorder<TProgress> where TProgress : ItemProgress, new()
{
    bool _isInitialized;

    protected static SyncEventManager Events => SyncEventManager.Instance;

    protected string HelperName => GetType().Name;
    protected abstract FeatureType FeatureType { get; }
    protected abstract IProgressBook<TProgress> Book { get; }

    /// <summary>What the log calls an item.</summary>
    protected abstract string ItemName { get; }
    protected virtual string RefusalPrefix => "";
    protected virtual string ReadyText => $"{HelperName} initialized successfully with direct SyncProgressManager integration";

    protected bool HasProfile => _isInitialized && UserData.ProfileID > 0;

    public void Initialize()
    {
        if (_isInitialized) return;

        SyncProgressManager.Instance.Initialize();
        _isInitialized = true;
        DebugPivran.Log(() => ReadyText);
    }

    protected static string GetCurrentProfileId() => UserData.ProfileID.ToString();

    protected TProgress? FetchLessonProgress(string itemId) =>
        ValidateInput(itemId) ? Book.Get(itemId, GetCurrentProfileId()) : null;

    protected List<TProgress> FetchAllLessonProgress() => _isInitialized ? Book.GetAll(GetCurrentProfileId()) : [];

    protected int ReadLevel(Func<string, string> keyOfProfile, int fallback) =>
        HasProfile ? SimpleStorageHelper.GetIntegerForKey(keyOfProfile(GetCurrentProfileId()), fallback) : fallback;

    /// <summary>Changes the item's record, or a new one, and announces it with the profile id once it is stored.</summary>
    protected bool SaveAndTrigger(string itemId, string failure, Action<TProgress> change, Action<string, TProgress> announce) =>
        ValidateInput(itemId) && Attempt.Or(false, failure, () =>
        {
            // A save replaces the whole row: taking a failed read for "no record yet" would wipe what the child has done.
            var profileId = GetCurrentProfileId();
            if (!Book.TryGet(itemId, profileId, out var progress)) return false;

            progress ??= CreateEmptyProgress(itemId);
            change(progress);
            progress.UpdatedAt = Clock.UnixSeconds;
            if (!SaveLessonProgress(itemId, profileId, progress)) return false;

            DatabaseHelper.Instance.SQLManager.AfterCommit(() => announce(profileId, progress));
            return true;
        });

    protected bool RecordCompletion(string itemId, string failure) => SaveAndTrigger(itemId, failure,
        progress => progress.IsCompleted = true,
        (profileId, _) => Events.TriggerLessonCompleted(profileId, FeatureType, itemId));

    protected virtual bool SaveLessonProgress(string itemId, string profileId, TProgress progress) =>
        Book.Save(itemId, profileId, progress);

    protected bool ValidateInput(string? itemId)
    {
        var refusal = !_isInitialized ? $"{HelperName} not initialized. Call Initialize() first."
            : string.IsNullOrEmpty(itemId) ? $"{RefusalPrefix}Invalid {ItemName} ID provided"
            : UserData.ProfileID < 1 ? $"{RefusalPrefix}Invalid profile ID. Ensure UserData is initialized."
            : null;
        if (refusal != null) DebugPivran.LogError(() => refusal);
        return refusal == null;
    }

    static TProgress CreateEmptyProgress(string itemId) => new() { Id = itemId };
}

/// <summary>The recorder of items that have activities, which are named by their ids.</summary>
public abstract class ActivityRecorder<TProgress> : ProgressRecorder<TProgress> where TProgress : ActivityItemProgress, new()
{
    protected override string ItemName => "lesson";

    public TProgress? GetLessonProgress(string lessonId) => FetchLessonProgress(lessonId);

    public List<TProgress> GetAllLessonProgress() => FetchAllLessonProgress();

    public bool IsActivityCompleted(string lessonId, int activityIndex) =>
        FetchLessonProgress(lessonId)?.IsActivityCompleted(activityIndex) ?? false;

    /// <summary>Never completes the item itself. An activity done again is stored once and announced again.</summary>
    public bool CompleteActivity(string lessonId, int activityIndex) => ValidateInput(lessonId) && activityIndex >= 0
        && SaveAndTrigger(lessonId, $"Failed to complete activity {activityIndex} for {Describe(lessonId)}: ",
            progress => progress.CompleteActivity(activityIndex),
            (profileId, _) => Events.TriggerActivityCompleted(profileId, FeatureType, lessonId, activityIndex));

    /// <summary>How the log names the item.</summary>
    protected abstract string Describe(string lessonId);
}

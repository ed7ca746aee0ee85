/*
 * Records progress on reading challenge stories with the behaviour it inherits from
 * StoryLearningHelperBase. It differs from the helper for ordinary stories in the book it reads
 * and writes and in the key of the current level, so the same story id can have separate progress
 * in each.
 */
using Pivran.Game.Model.SyncData;
using Pivran.Game.SyncSystem.Core;

namespace Pivran.Game.SyncSystem.Helpers;

/// <summary>For stories played inside the reading challenge, whose progress is kept apart.</summary>
public sealed class ReadingChallengeStoryHelper : StoryLearningHelperBase
{
    static ReadingChallengeStoryHelper() => Runtime.OnReset(() => Instance = new());

    public static ReadingChallengeStoryHelper Instance { get; private set; } = new();

    /// <summary>
    /// Looked up at each access, so the helper follows SyncProgressManager.Instance when that is
    /// replaced.
    /// </summary>
    protected override IProgressBook<StoryLessonProgress> Book => SyncProgressManager.Instance.ReadingChallenge;

    protected override string GetCurrentLevelPrefKey(string profileId) =>
        SyncPrefsKeys.GetReadingChallengeStoryCurrentLevelKey(profileId);

    protected override bool SaveLessonProgress(string itemId, string profileId, StoryLessonProgress progress)
    {
        DebugPivran.LogError(() => $"Saving Reading Challenge story progress for lesson {itemId} and profile {profileId}");
        return base.SaveLessonProgress(itemId, profileId, progress);
    }
}

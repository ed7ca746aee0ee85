/*
 * Records progress on ordinary stories: the base class does the work, and this one points it to
 * the Stories book and to that book's own current-level key.
 */
using Pivran.Game.Model.SyncData;
using Pivran.Game.SyncSystem.Core;

namespace Pivran.Game.SyncSystem.Helpers;

public sealed class SyncStoryHelper : StoryLearningHelperBase
{
    static SyncStoryHelper() => Runtime.OnReset(() => Instance = new());

    public static SyncStoryHelper Instance { get; private set; } = new();

    protected override IProgressBook<StoryLessonProgress> Book => SyncProgressManager.Instance.Stories;

    protected override string GetCurrentLevelPrefKey(string profileId) => SyncPrefsKeys.GetStoryCurrentLevelKey(profileId);
}

using Pivran.DataRepository;
using Pivran.Game.Model.SyncData;
using Pivran.Game.SyncSystem.Core;
using Pivran.Manager.Home.Story;
using Pivran.Service.Helper;
using Pivran.User;
using static Pivran.Manager.ReadingChallenge.ChallengeController;

namespace Pivran.Manager.ReadingChallenge;

/// <summary>Derives the current child's place in the challenge from what the story recorder has stored.</summary>
public static class ReadingChallengeProgressService
{
    const int NoProfile = -1;

    static ChallengeProgress? cachedProgress;
    static int cachedProfileId = NoProfile;

    static ReadingChallengeProgressService() => Runtime.OnReset(() =>
    {
        ResetCachedProgress();
        ProgressChanged = null;
    });

    /// <summary>Raised whenever the progress has been built anew.</summary>
    public static event Action<ChallengeProgress>? ProgressChanged;

    /// <param name="challengeStories">Without any, those of the database.</param>
    public static ChallengeProgress LoadProgress(List<DataStory>? challengeStories, bool forceRefresh)
    {
        if (challengeStories is null or [])
            challengeStories = FetchChallengeStories();
        if (!forceRefresh && cachedProgress is not null && cachedProfileId == UserData.ProfileID)
            return cachedProgress;

        var progress = cachedProgress = BuildProgress(challengeStories);
        cachedProfileId = UserData.ProfileID;
        ProgressChanged?.Invoke(progress);
        return progress;
    }

    public static List<DataStory> FetchChallengeStories() =>
        ConvertStoryItemsToDataStories(DataRepositoryHelper.Instance.GetReadingChallengeStories());

    public static ChallengeProgress BuildProgress(List<DataStory>? challengeStories)
    {
        var progress = new ChallengeProgress();
        if (challengeStories is null or [] || UserData.ProfileID <= 0)
            return progress;

        var rows = SyncProgressManager.Instance;
        rows.Initialize();
        foreach (var (index, story) in challengeStories.Take(TOTAL_STORIES).Index())
        {
            if (IsStoryCompleted(rows.GetReadingChallengeStoryProgress(story.Id, $"{UserData.ProfileID}")))
                progress.CompleteStory(index);
        }

        UpdateGiftStates(progress);
        return progress;
    }

    /// <summary>One finished task is enough.</summary>
    public static bool IsStoryCompleted(StoryLessonProgress? row) =>
        row is not null && (row.IsCompleted || row.IsCompletedListening || row.IsCompletedPracticing || row.IsCompletedSpeaking);

    public static void UpdateGiftStates(ChallengeProgress progress)
    {
        progress.openedGiftIndices.Clear();
        progress.openedGiftIndices.AddRange(
            Enumerable.Range(0, TOTAL_GIFTS).Where(gift => MeetsGiftRequirement(progress.GetCompletedStoriesCount(), gift)));
    }

    /// <summary>The gifts open after 1, 3, 5, 7, 9 and 10 stories.</summary>
    public static bool MeetsGiftRequirement(int completedStories, int giftIndex) =>
        completedStories >= Math.Min(2 * giftIndex + 1, TOTAL_STORIES);

    public static List<DataStory> ConvertStoryItemsToDataStories(List<StoryItem>? rows) =>
        rows?.ConvertAll(DataMappingHelper.MapStoryItemToDataStory) ?? [];

    public static void ResetCachedProgress()
    {
        cachedProgress = null;
        cachedProfileId = NoProfile;
    }
}

using Pivran.Course;
using static Pivran.Service.Helper.AIGenStoryCreationStatusCache;

namespace Pivran.Manager.Home.AIStories;

/// <summary>The rules that everything which offers a new story goes by.</summary>
static class StoryCreation
{
    public static bool IsPossible => !AIGenStoryProgressManager.IsAnyStoryGenerating && CanAccessAIGenStoryScreen();

    public static bool IsOverForToday => IsQuotaExhausted() && !IsTotalQuotaMode();

    /// <summary>With the day's stories made, a tap still has an answer: the popup that says so.</summary>
    public static bool TakesTaps =>
        !AIGenStoryProgressManager.IsAnyStoryGenerating && (CanAccessAIGenStoryScreen() || IsOverForToday);
}

namespace Pivran.Course;

/// <summary>Where a story's games stood when one of them was closed.</summary>
public sealed record StoryListActivityData(
    int StoryId, string Title, bool IsShowCup, bool IsReadingChallenge, List<int>? PlayedActivitiesThisSession)
{
    public List<int> PlayedActivitiesThisSession { get; } = PlayedActivitiesThisSession ?? [];
}

/// <summary>The activity that the child picked in a story's list, by its place there.</summary>
public sealed record StorySelectItemInListActivity(int IndexActivity);

namespace Pivran.Server;

/// <summary>A child's reading streak as it stood on one day.</summary>
public sealed record LearnStreak(DateOnly Day, int Current, int Previous, int Max)
{
    public IReadOnlyList<StreakStory> Stories { get; init; } = [];
}

/// <summary>What was done with one story on that day.</summary>
public sealed record StreakStory(int Id, bool Read, int[] CompletedActivities, int TotalActivities);

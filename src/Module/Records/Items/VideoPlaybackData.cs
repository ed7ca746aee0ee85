namespace Pivran.Course;

/// <summary>What the video screen reports when it is closed. <c>MaxWatchedTime</c> is the furthest position reached.</summary>
public sealed record VideoPlaybackData(double TimeSpent, double MaxWatchedTime);

namespace Pivran.Course;

/// <summary>The story whose games the list shows, and the attempt in which one of them was closed.</summary>
public sealed record StoryListActivityData(string Title, StoryAttempt Attempt);

/// <summary>The activity that the child picked in a story's list, by its place there.</summary>
public sealed record StorySelectItemInListActivity(int IndexActivity);

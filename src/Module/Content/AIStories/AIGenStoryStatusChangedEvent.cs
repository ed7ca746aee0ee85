using Pivran.Model;

namespace Pivran.Course;

/// <summary>Tells the screens how the making of a story stands. Progress is in percent, and absent for one that failed.</summary>
public readonly record struct AIGenStoryStatusChangedEvent(
    string UserId, string StoryId, AIGenStory Story, AIGenStoryProgressStatus Status, int? Progress);

using Pivran.Model;

namespace Pivran.Course;

public enum AIGenStoryProgressStatus
{
    Processing,
    Completed,
    Failed,
}

/// <summary>The host says how far the making of an AI story has come, in percent.</summary>
public readonly record struct AIGenStoryProgressEvent(
    string? UserId, string? StoryId, AIGenStory Story, int Progress, AIGenStoryProgressStatus Status, string? FailureCause = null)
{
    public string FailureCause { get; } = FailureCause ?? "";
}

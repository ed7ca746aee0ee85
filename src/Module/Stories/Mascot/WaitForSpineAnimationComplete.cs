namespace Pivran.Manager.Story.AIStory;

/// <summary>For a routine that waits until an animation has played through once.</summary>
public sealed class WaitForSpineAnimationComplete
{
    bool hasCompleted;

    public WaitForSpineAnimationComplete(TrackEntry entry) => entry.Completed += _ => hasCompleted = true;

    public Yield Wait => Yield.Until(() => hasCompleted);
}

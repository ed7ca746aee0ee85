using Pivran.Manager.Story.Shared;

namespace Pivran.Manager.Story.AnimationStory;

/// <summary>The book of frame-animated stories. It numbers the clips of all its pages, so that no two share a place.</summary>
public sealed class AnimationStoryBookController : AnimatedBookController
{
    int flimoPageIndex;

    public int GetNextFlimoPageIndex() => flimoPageIndex++;

    public void ResetFlimoPageIndex() => flimoPageIndex = 0;

    /// <summary>The shells that a replay does not fill anew are hidden with their clips until they are filled.</summary>
    public override Task ReplayStory()
    {
        ResetFlimoPageIndex();
        return base.ReplayStory();
    }
}

namespace Pivran.Manager.Story.Shared;

/// <summary>The book as an animated page sees it, in both animated kinds.</summary>
public interface IAnimationSpineStoryBookController
{
    void NotifyAnimationStarted();

    /// <summary>The animation has ended or was stopped.</summary>
    void NotifyAnimationCompleted();

    bool AreElementInteractionsBlocked();
}

/// <summary>
/// The book of both animated kinds. It takes no taps until the page has been read and acted: its actors are touched where they
/// end up, and one that began too soon would be out of step with the others.
/// </summary>
public abstract class AnimatedBookController : PictureBookController, IAnimationSpineStoryBookController
{
    int playing;

    public override bool IsAnimationPlaying => playing > 0;

    public void NotifyAnimationStarted() => playing++;

    public void NotifyAnimationCompleted() => playing--;

    public override void OnPointerClick(PointerEvent pointer)
    {
        if (!CanClick(pointer) || AreElementInteractionsBlocked()) return;
        var point = WorldPointOf(pointer);
        var hits = Overlap.At(point, touchAreaLayerMask) is [_, ..] own ? own : Overlap.At(point);
        if (ElementToClick(hits) is not { } element) return;

        // In a pause the animation would start and stand still, and lock all further taps.
        currentModeController?.Resume();
        element.TriggerClick(point);
    }

    protected override bool CanClick(PointerEvent pointer) =>
        base.CanClick(pointer) && !IsAnimationPlaying && !IsNarrationPlaying
        && currentModeController is not NarratedReadingMode { IsBetweenBlocks: true };
}

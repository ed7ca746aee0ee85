using Pivran.Manager.Story.Shared;

namespace Pivran.Manager.Story.IconStory;

/// <summary>The book of icon stories. It takes taps in every mode, even the filmed ones, but not during the narration.</summary>
public sealed class IconStoryBookController : PictureBookController
{
    /// <summary>A picture in the text comes before whatever lies under it.</summary>
    public override void OnPointerClick(PointerEvent pointer)
    {
        if (!CanClick(pointer)) return;
        var point = WorldPointOf(pointer);
        var hits = Overlap.At(point, touchAreaLayerMask) is [_, ..] own ? own : Overlap.At(point);
        if (hits.Select(hit => hit.Owner.GetInParents<ClickableIconWord>()).FirstOrDefault(icon => icon is not null) is { } icon)
            icon.HandleClick();
        else
            TopmostElement(hits)?.TriggerClick(point);
    }

    /// <summary>The speaking mode leaves the book's own flag alone, so the page is asked too.</summary>
    protected override bool CanClick(PointerEvent pointer) =>
        base.CanClick(pointer) && !IsNarrationPlaying
            && Book.FrontOf(CurrentPaper)?.Get<IconPageView>() is not { IsNarrating: true };
}

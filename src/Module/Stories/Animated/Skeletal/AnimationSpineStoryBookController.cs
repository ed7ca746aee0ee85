using Pivran.Manager.Story.Shared;

namespace Pivran.Manager.Story.AnimationSpineStory;

public sealed class AnimationSpineStoryBookController : AnimatedBookController
{
    /// <summary>A blinking star comes first, then what moves, then the highest order; of equals, the first.</summary>
    protected override IClickablePageElement? ElementToClick(IEnumerable<Shape> hits) =>
        TopmostElement(hits.Where(hit => hit.Owner.Get<AnimationSpineTouchAreaView>() is { IsHintActive: true }))
        ?? TopmostElement(hits.Where(hit => hit.Owner.Get<AnimationSpineTouchAreaView>() is { IsHintTouchArea: true }))
        ?? TopmostElement(hits);
}

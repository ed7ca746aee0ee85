/*
 * Passes a tap on to the base class only if its element has a word.
 */
using Pivran.Manager.Story.Shared;

namespace Pivran.Manager.Story.AIStory;

public sealed class AITouchAreaView : TouchAreaView
{
    public override void TriggerClick(Vector2 position)
    {
        if (Element.WordData is not null) base.TriggerClick(position);
    }
}

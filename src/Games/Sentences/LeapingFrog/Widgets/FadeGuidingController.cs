using PivranBase.Guiding;

namespace Pivran.Game.LeapingFrog;

/// <summary>The see-through word that travels with the hand.</summary>
public sealed class FadeGuidingController : Component
{
    [Scene] Text textGuiding;
    [Scene] GuidingController hand;

    /// <summary>Starts from the item's place on the tray, even while the child holds it elsewhere.</summary>
    public Task Carry(ItemController item, Vector2 to, float seconds, CancellationToken cancel)
    {
        textGuiding.Value = item.GetTextItem();
        return hand.ShowDrag(item.Home, to, seconds, cancel, Owner);
    }
}

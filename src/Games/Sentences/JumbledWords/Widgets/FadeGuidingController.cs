using PivranBase.Guiding;

namespace Pivran.Game.JumbledWords;

/// <summary>Lets the hand carry a see-through copy of a word to its slot.</summary>
public sealed class FadeGuidingController : Component
{
    [Scene] GuidingController hand;

    public Task Carry(WordColorController tile, WordNoneColorController slot, CancellationToken cancel) =>
        hand.ShowDrag(tile.Owner, slot.Owner, seconds: 1, cancel);
}

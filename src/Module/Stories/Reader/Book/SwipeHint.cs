using PivranBase.Guiding;

namespace Pivran.Manager.Story.Shared;

/// <summary>A hand that swipes over a page which has been read, if the child does nothing for a while.</summary>
public sealed class SwipeHint : Component
{
    const float IdleSeconds = 7, SwipeSeconds = 1.2f;

    /// <summary>Shares of the book, from its bottom left.</summary>
    static readonly Vector2 from = new(0.82f, 0.4f), to = new(0.3f, 0.4f);

    [Scene] CurlBook book;
    [Scene] GuidingController hand;

    readonly IdleTimer idle = new(IdleSeconds);

    protected override void OnFrame()
    {
        var isWaiting = book.Owner.Get<BaseBookController>() is { IsWaitingForSwipe: true };
        if (!isWaiting) idle.Reset();

        // Mere taps do not put it off: they may be the child's way of trying to turn the page.
        if (!isWaiting || Input.IsFingerActive) hand.SetActive(false);
        else if (!hand.Owner.ActiveSelf && idle.Tick())
        {
            var page = book.Owner.WorldBounds;
            hand.SetActive(true);
            hand.Drag(page.PointAt(from), page.PointAt(to), SwipeSeconds);
        }
    }
}

namespace Pivran.Manager.Story.Shared;

/// <summary>Turns a page without a finger: its corner travels over the binding in an arc.</summary>
public sealed class PageFlipper : Component
{
    const float StartShare = 0.99f;

    CurlBook book;
    FlipMode mode;
    float duration;
    float elapsed;
    bool hasPlayedSound;
    Action? onComplete;

    /// <summary>Does nothing while another page is in the air, or where there is no page to turn.</summary>
    public static void FlipPage(CurlBook book, float duration, FlipMode mode, Action? onComplete = null)
    {
        if (!book.DragPageToPoint(mode, CornerAt(book, mode, StartShare))) return;
        book.Owner.Get<BaseBookController>()?.IsPageFlipping = true;

        var flipper = book.Owner.GetOrAdd<PageFlipper>();
        flipper.book = book;
        flipper.mode = mode;
        flipper.duration = duration - Clock.Delta;
        flipper.elapsed = 0;
        flipper.hasPlayedSound = false;
        flipper.onComplete = onComplete;
        flipper.Enabled = true;
    }

    protected override void OnFrame()
    {
        // A replay has laid the book flat in the middle of the turn.
        if (!book.IsTurning)
        {
            Enabled = false;
            return;
        }

        elapsed += Clock.Delta;
        if (elapsed >= duration)
        {
            Finish();
            return;
        }

        book.MoveCurlTo(CornerAt(book, mode, 1 - 2 * elapsed / duration));
        if (hasPlayedSound || elapsed <= duration / 2) return;
        hasPlayedSound = true;
        book.PlayFlipSound();
    }

    /// <param name="share">From 1 where the corner starts, over 0 above the binding, to -1 where it lands.</param>
    static Vector2 CornerAt(CurlBook book, FlipMode mode, float share)
    {
        var centre = (book.EdgeBottomLeft.X + book.EdgeBottomRight.X) / 2;
        var pageWidth = book.EdgeBottomRight.X - centre;
        var offset = share * pageWidth;
        var x = mode == FlipMode.RightToLeft ? centre + offset : centre - offset;
        return new Vector2(x, -MathF.Abs(book.EdgeBottomRight.Y) * share * share);
    }

    void Finish()
    {
        // The new page may ask for the next turn from inside the flip event.
        var done = onComplete;
        Enabled = false;
        book.Mode = mode;
        book.CompleteFlip();
        done?.Invoke();
    }
}

using PivranBase.Guiding;

/// <summary>
/// A whole hint in one call: the hand comes, shows it and leaves. When the token fires, hand and ghost vanish at once.
/// The hand turns so as to stay on the screen.
/// </summary>
public static class HandHints
{
    /// <summary>The room that the hand takes beside and below its fingertip, in world units.</summary>
    static readonly Vector2 Reach = new(2.3f, 2.5f);

    /// <summary>How far from a thing's middle the fingertip lands, as a share of its size, to leave it in view.</summary>
    static readonly Vector2 BesidePicture = new(0.27f, 0.3f), BelowWord = new(0.27f, 0.2f);

    /// <summary>Taps the object that often, or <see cref="Tween.Forever"/>. It ends while the hand is still leaving.</summary>
    public static Task ShowTap(this GuidingController hand, SceneObject target, CancellationToken cancel, int taps = 1)
    {
        var box = target.WorldBounds;
        var side = SideWithRoom(box.Center + FromMiddle(box.Size) * new Vector2(1, -1));
        return hand.ShowTap(box.Center + FromMiddle(box.Size) * side, side, taps, cancel);
    }

    /// <summary>Taps exactly that world position.</summary>
    public static Task ShowTap(this GuidingController hand, Vector2 position, CancellationToken cancel, int taps = 1) =>
        hand.ShowTap(position, SideWithRoom(position), taps, cancel);

    /// <summary>Carries a see-through copy of the piece to the target; the piece itself stays.</summary>
    public static async Task ShowDrag(
        this GuidingController hand, SceneObject piece, SceneObject target, float seconds, CancellationToken cancel)
    {
        var ghost = Ghost.Of(piece, behind: hand.Owner);
        try
        {
            await hand.ShowDrag(piece.Position, target.Position, seconds, cancel, ghost);
        }
        finally
        {
            ghost.Destroy();
        }
    }

    /// <summary>Drags between world positions. A ghost, such as an IconGuide, is shown for that time and travels along.</summary>
    public static async Task ShowDrag(
        this GuidingController hand, Vector2 from, Vector2 to, float seconds, CancellationToken cancel, SceneObject? ghost = null)
    {
        cancel.ThrowIfCancellationRequested();
        var offset = FromMiddle(ghost?.WorldBounds.Size ?? Vector2.Zero);
        var side = SideWithRoom(new(Math.Max(from.X, to.X) + offset.X, Math.Min(from.Y, to.Y) - offset.Y));

        // If the hand fits on neither side for the whole way, it takes the side where all of it can be seen at the start.
        if (from.X < to.X && from.X - offset.X - Reach.X < Screen.WorldRect.Left) side.X = 1;
        if (from.Y > to.Y && from.Y + offset.Y + Reach.Y > Screen.WorldRect.Top) side.Y = -1;
        var grip = offset * side;
        var isDone = false;
        ghost?.Position = from;
        ghost?.SetActive(true);
        hand.Appear(side);
        hand.Drag(from + grip, to + grip, seconds, onProgress: at => ghost?.Position = at - grip, onFinish: () => isDone = true);

        using (cancel.Register(Vanish)) await DragIdleTimer.RestDuring(Wait.Until(() => isDone, cancel));
        ghost?.SetActive(false);

        void Vanish()
        {
            hand.Vanish();
            ghost.OrNull()?.SetActive(false);
        }
    }

    /// <summary>
    /// Presses there and stays down until the token fires: still, or rubbing to and fro over that distance in world units.
    /// </summary>
    public static async Task ShowHold(
        this GuidingController hand, Vector2 position, CancellationToken cancel, float rubbing = 0)
    {
        const float StrokeSeconds = 0.4f;

        cancel.ThrowIfCancellationRequested();
        var stroke = new Vector2(rubbing / 2, 0);
        var isDown = false;
        hand.Appear(SideWithRoom(position + stroke));
        hand.Hold(position - stroke, onStart: () => isDown = true);
        using var vanishing = cancel.Register(hand.Vanish);
        await Wait.Until(() => isDown, cancel);
        var strokes = hand.Owner.MoveTo(position + stroke, StrokeSeconds).Eased(Ease.InOutSine)
            .Looped(Tween.Forever, LoopMode.ThereAndBack);
        try
        {
            await DragIdleTimer.RestDuring(Wait.Until(() => false, cancel));
        }
        finally
        {
            strokes.Kill();
        }
    }

    static async Task ShowTap(this GuidingController hand, Vector2 position, Vector2 side, int taps, CancellationToken cancel)
    {
        cancel.ThrowIfCancellationRequested();
        var shown = 0;
        hand.Appear(side);
        hand.Tap(position, onFinish: () => shown++);
        using (cancel.Register(hand.Vanish))
            await DragIdleTimer.RestDuring(Wait.Until(() => taps != Tween.Forever && shown >= taps, cancel));
        hand.HideTap();
    }

    /// <summary>What is much wider than high holds a word.</summary>
    static Vector2 FromMiddle(Vector2 size) => size * (size.X > 1.5f * size.Y ? BelowWord : BesidePicture);

    /// <summary>The direction from the fingertip to the wrist: down and to the right, unless the screen ends there.</summary>
    static Vector2 SideWithRoom(Vector2 fingertip) => new(
        fingertip.X + Reach.X > Screen.WorldRect.Right ? -1 : 1,
        fingertip.Y - Reach.Y < Screen.WorldRect.Bottom ? 1 : -1);

    static void Appear(this GuidingController hand, Vector2 side)
    {
        hand.Scale(Vector2.Abs(hand.Owner.Scale) * new Vector2(side.X, -side.Y));
        hand.SetActive(true);
    }

    static void Vanish(this GuidingController hand) => hand.OrNull()?.SetActive(false);
}

namespace Pivran.Engine;

public enum FlipMode
{
    /// <summary>Forward.</summary>
    RightToLeft = 0,

    /// <summary>Backward.</summary>
    LeftToRight = 1,
}

/// <summary>One leaf of a <see cref="CurlBook"/>. Its front covers the book and draws with its children only.</summary>
public sealed record Paper(SceneObject Front);

/// <summary>
/// A book whose pages curl. The object's rectangle is the page, bound at its left edge; points are in its own units.
/// A few papers take turns to show any number of pages: page p lies on paper p modulo their number.
/// </summary>
public sealed class CurlBook : Component
{
    /// <summary>A drag at least this long, in screen units, turns the page.</summary>
    public const float TurnDistance = 200;

    const float TurnSeconds = 0.6f, FallSeconds = 0.3f, LandingShare = 0.98f;

    /// <summary>How quickly the corner catches up with the finger, per second.</summary>
    const float Eagerness = 16;

    Hold hold;
    Vector2 corner;
    Vector2? finger;
    Tween? tween;

    enum Hold { None, Held, Released }

    /// <summary>After the current paper has changed, and while the page just left is still active.</summary>
    public event Action? Flipped;

    public event Action? Dragged;

    /// <summary>The page was let go: true if it is going to turn.</summary>
    public event Action<bool>? DragEnded;

    public event Action? FellBack;

    /// <summary>For the owner to play: the engine has no say in how sounds are routed.</summary>
    public event Action<AudioClip?>? FlipSoundDue;

    [Scene] public SceneObject PageParent { get; set; }
    [Scene] public AudioClip? FlipSound { get; set; }
    [Scene] public bool Interactable { get; set; } = true;

    public Paper[] Papers { get; set; } = [];

    /// <summary>The back that all papers share: an object with a <see cref="PaperBack"/>.</summary>
    public SceneObject? WhitePaper { get; set; }

    public int TotalPageCount { get; set; }
    public int ShellCount => Papers.Length;
    public int LastFlippablePaper { get; set; }

    /// <summary>The index of the page that is open.</summary>
    public int CurrentPaper { get; set => field = Math.Max(0, Math.Min(value, LastFlippablePaper)); }

    public FlipMode Mode { get; set; }

    /// <summary>How far the finger has come, in screen units. It alone decides what a release does.</summary>
    public float InputDistance { get; set; }

    /// <summary>A page was let go and still moves.</summary>
    public bool IsTweening => hold == Hold.Released;

    /// <summary>A page is off the book, held or moving.</summary>
    public bool IsTurning => hold != Hold.None;

    /// <summary>Where the corner of a turned page lies, as far left of the binding as the page is wide.</summary>
    public Vector2 EdgeBottomLeft => Owner.Rect.Min - new Vector2(Owner.Width, 0);

    public Vector2 EdgeBottomRight => new(Owner.Rect.Right, Owner.Rect.Bottom);

    internal PaperFold? Fold { get; private set; }

    internal SceneObject? TurningPage => FrontOf(Mode == FlipMode.RightToLeft ? CurrentPaper : CurrentPaper - 1);

    /// <summary>The front of the paper that shows a page; none for a page that the book does not have.</summary>
    public SceneObject? FrontOf(int page) =>
        page >= 0 && page < TotalPageCount && ShellCount > 0 ? Papers[page % ShellCount].Front : null;

    /// <summary>Takes in new <see cref="Papers"/>.</summary>
    public void UpdatePages()
    {
        foreach (var paper in Papers) paper.Front.GetOrAdd<PaperClip>().Book = this;
        UpdateActivePage();
    }

    /// <summary>Lays the book flat, giving up a turn that is under way, and shows the current page alone.</summary>
    public void UpdateActivePage()
    {
        LayFlat();
        var open = FrontOf(CurrentPaper);
        foreach (var paper in Papers) paper.Front.SetActive(paper.Front == open);
        WhitePaper?.SetActive(false);
    }

    /// <summary>Lifts the open page, to go forward; false if there is no next page or one is lifted already.</summary>
    public bool StartDragRightPage() => Interactable && Lift(FlipMode.RightToLeft);

    /// <summary>Lifts the page before the open one, to go back; false if there is none or one is lifted already.</summary>
    public bool StartDragLeftPage() => Interactable && Lift(FlipMode.LeftToRight);

    /// <summary>Lifts a page by code, whether or not the book is interactable, and puts its corner at a point.</summary>
    public bool DragPageToPoint(FlipMode mode, Vector2 point)
    {
        if (!Lift(mode)) return false;
        MoveCurlTo(point);
        return true;
    }

    /// <summary>Puts the corner of the lifted page at a point.</summary>
    public void MoveCurlTo(Vector2 point)
    {
        if (!IsTurning) return;
        corner = point;
        Fold = PaperFold.Towards(Owner.Rect, point);
    }

    /// <summary>Lets the held page glide after a finger at a world point.</summary>
    public void Follow(Vector2 worldPoint)
    {
        if (hold == Hold.Held) finger = Owner.ToLocal(worldPoint);
    }

    /// <summary>Lets go of the held page: it turns after a drag of <see cref="TurnDistance"/>, else it falls back.</summary>
    public void ReleasePage()
    {
        if (hold != Hold.Held || !Interactable) return;
        hold = Hold.Released;
        finger = null;

        var turns = InputDistance >= TurnDistance;
        var (home, far) = Mode == FlipMode.RightToLeft ? (EdgeBottomRight, EdgeBottomLeft) : (EdgeBottomLeft, EdgeBottomRight);
        var binding = new Vector2(Owner.Rect.Left, Owner.Rect.Center.Y);
        tween = turns
            ? MoveCorner(Vector2.Lerp(binding, far, LandingShare), TurnSeconds).Eased(Ease.InOutSine).OnComplete(CompleteFlip)
            : MoveCorner(home, FallSeconds).OnComplete(Settle);
        if (turns) PlayFlipSound();
        DragEnded.Raise(turns);
    }

    public void PlayFlipSound() => FlipSoundDue.Raise(FlipSound);

    /// <summary>Ends the turn in the direction of <see cref="Mode"/>.</summary>
    public void CompleteFlip()
    {
        LayFlat();
        CurrentPaper += Mode == FlipMode.RightToLeft ? 1 : -1;
        FrontOf(CurrentPaper)?.SetActive(true);
        Flipped.Raise();
        if (!IsDestroyed && !IsTurning) UpdateActivePage();
    }

    protected override void OnFrame()
    {
        if (finger is { } point) MoveCurlTo(Vector2.Lerp(CornerFor(point), corner, MathF.Exp(-Eagerness * Clock.UnscaledDelta)));
    }

    bool Lift(FlipMode mode)
    {
        var turning = mode == FlipMode.RightToLeft ? CurrentPaper : CurrentPaper - 1;
        if (IsTurning || turning < 0 || turning >= LastFlippablePaper) return false;

        hold = Hold.Held;
        Mode = mode;
        FrontOf(turning + 1)?.SetActive(true);
        FrontOf(turning)?.SetActive(true);
        FrontOf(turning)?.MoveToFront();
        WhitePaper?.SetActive(true);
        MoveCurlTo(mode == FlipMode.RightToLeft ? EdgeBottomRight : EdgeBottomLeft);
        Dragged.Raise();
        return true;
    }

    /// <summary>Going forward the finger holds the page's edge; going back it pushes the roll.</summary>
    Vector2 CornerFor(Vector2 point)
    {
        var page = Owner.Rect;
        var x = Mode == FlipMode.RightToLeft ? point.X : 2 * point.X - page.Right;
        x = Math.Clamp(x, EdgeBottomLeft.X, page.Right);

        // The corner rises towards the finger, as far as the paper that is already in the air lets it.
        var inTheAir = MathF.Min(page.Right - x, (x - EdgeBottomLeft.X) / 2);
        var rise = Math.Clamp(point.Y - page.Bottom, 0.12f * inTheAir, 0.5f * inTheAir);
        return new Vector2(x, page.Bottom + rise);
    }

    Tween MoveCorner(Vector2 to, float seconds) => Tweens.To(this, () => corner, MoveCurlTo, to, seconds);

    void Settle()
    {
        UpdateActivePage();
        FellBack.Raise();
    }

    void LayFlat()
    {
        tween?.Kill();
        hold = Hold.None;
        tween = null;
        finger = null;
        Fold = null;
    }
}

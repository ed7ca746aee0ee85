namespace Pivran.Manager.Story.Shared;

// Swipes turn or reset the page; taps go to the things in its picture.
public abstract partial class BaseBookController : IDragHandler, IClickHandler
{
    /// <summary>From here on a sideways drag is no slip of the finger.</summary>
    const float StepDistance = CurlBook.TurnDistance / 2;

    /// <summary>A drag is vertical from this many screen units on, and resets the page if it went down.</summary>
    [Scene] protected float verticalDragThreshold = 50;

    [Scene] protected int touchAreaLayerMask = Layers.Default;
    [Scene] protected FloatingText floatingText;
    [Scene] protected float floatingTextMaxRotation = 10;

    /// <summary>Left out, it is the book's own rectangle.</summary>
    [Scene] protected SceneObject? viewRect;

    protected bool blockElementInteractions;

    /// <summary>The last sideways drag went towards the previous page.</summary>
    protected bool isLeft;

    Swipe swipe;
    int swipingPointer;
    Tween? floatingTextSequence;

    /// <summary>What the drag under way has turned out to be. Each is classified once.</summary>
    enum Swipe { None, Undecided, Vertical, Horizontal }

    /// <summary>Reading modes forbid dragging while text blocks remain on the page.</summary>
    public bool CanDrag { get; set; } = true;

    public bool IsSwipeLeft => isLeft;

    /// <summary>In screen units.</summary>
    public Vector2 DragStartPosition { get; private set; }

    /// <summary>Where the drag was when it was classified, or is until then.</summary>
    public Vector2 CurrentDragPosition { get; private set; }

    bool IsAtRest => !IsPageFlipping && !Book.IsTurning && !isResetAnimating && pagesBinding == 0;

    public void SetBlockElementInteractions(bool isBlocked) => blockElementInteractions = isBlocked;

    public virtual bool AreElementInteractionsBlocked() => blockElementInteractions;

    public virtual void OnBeginDrag(PointerEvent pointer)
    {
        if (IsPageFlipping) return;
        HideFoatingText();
        if (isResetAnimating || swipe != Swipe.None) return;

        // A drag that begins while the last page is still landing counts from the moment when the book is at rest.
        swipe = Swipe.Undecided;
        swipingPointer = pointer.PointerId;
        DragStartPosition = CurrentDragPosition = pointer.PressPosition;
        currentModeController?.OnBeginPageDrag(pointer);
    }

    public virtual void OnDrag(PointerEvent pointer)
    {
        if (pointer.PointerId != swipingPointer || IsPageFlipping) return;
        if (swipe == Swipe.Undecided && IsAtRest) Classify(pointer.Position);
        if (swipe == Swipe.Horizontal && !IsDestroyed) Book.Follow(pointer.WorldPosition);
    }

    public virtual void OnEndDrag(PointerEvent pointer)
    {
        if (pointer.PointerId != swipingPointer) return;
        var ended = swipe;
        swipe = Swipe.None;
        currentModeController?.OnEndPageDrag();
        if (IsPageFlipping) return;

        if (ended == Swipe.Horizontal)
        {
            // The system can take the finger away, which turns no page.
            var turns = !pointer.IsCancelled && IsMeantForPage(pointer);
            Book.InputDistance = turns ? Vector2.Distance(DragStartPosition, pointer.Position) : 0;
            Book.ReleasePage();
        }
        else if (ended == Swipe.Vertical && !pointer.IsCancelled && CurrentDragPosition.Y < DragStartPosition.Y && IsAtRest)
        {
            currentModeController?.OnResetPageRequested();
        }
    }

    public virtual void OnPointerClick(PointerEvent pointer)
    {
        if (!CanClick(pointer) || AreElementInteractionsBlocked()) return;
        var point = WorldPointOf(pointer);
        ElementToClick(Overlap.At(point, touchAreaLayerMask))?.TriggerClick(point);
    }

    /// <summary>Shows a word in a bubble by the thing at a world point, in place of the one before.</summary>
    public void DisplayFloatingText(string text, Vector2 position)
    {
        HideFoatingText();
        ShowFloatingText(text, position);
    }

    public void HideFoatingText()
    {
        floatingTextSequence?.Complete();
        floatingTextSequence = null;
        floatingText.Owner.SetActive(false);
    }

    void IDragHandler.OnDragBegin(PointerEvent pointer) => OnBeginDrag(pointer);

    void IDragHandler.OnDragEnd(PointerEvent pointer) => OnEndDrag(pointer);

    void IClickHandler.OnClick(PointerEvent pointer)
    {
        currentModeController?.OnPageTapped();
        OnPointerClick(pointer);
    }

    /// <summary>The element with the highest order; of equals, the first.</summary>
    protected static IClickablePageElement? TopmostElement(IEnumerable<Shape> hits) =>
        hits.Select(hit => hit.Owner.Get<IClickablePageElement>()).OfType<IClickablePageElement>()
            .MaxBy(element => element.ZOrder);

    protected virtual IClickablePageElement? ElementToClick(IEnumerable<Shape> hits) => TopmostElement(hits);

    protected Vector2 WorldPointOf(PointerEvent pointer) =>
        Screen.ToWorld(pointer.Position, (viewRect ?? Owner).GetInParents<Canvas>()?.Camera);

    protected virtual bool CanClick(PointerEvent pointer) => IsAtRest && !pointer.IsDrag;

    /// <summary>Whether a drag that ends there turns the page.</summary>
    protected virtual bool IsMeantForPage(PointerEvent pointer) => true;

    protected virtual void OnMouseDragLeftPage() => Book.StartDragLeftPage();

    /// <summary>On the last page the swipe ends the story.</summary>
    protected virtual void OnMouseDragRightPage()
    {
        if (!IsAtLastPage()) Book.StartDragRightPage();
        else if (!Book.IsTweening) currentModeController?.NotifyReadingCompleted();
    }

    protected virtual void ShowFloatingText(string text, Vector2 position)
    {
        var bubble = floatingText.Owner;
        var group = floatingText.CanvasGroup;
        bubble.SetActive(true);
        floatingText.SetText(text);
        bubble.Scale = Vector2.One;
        bubble.Rotation = Chance.Range(-floatingTextMaxRotation, floatingTextMaxRotation);

        var tapped = ElementToClick(Overlap.At(position, touchAreaLayerMask)) as Component;
        var texts = Book.FrontOf(CurrentPaper)?.GetAllInChildren<Text>() ?? [];
        floatingText.PointAt(
            tapped?.Owner.WorldBounds ?? new Rect(position, Vector2.Zero), texts.Select(label => label.Owner.WorldBounds));

        group.Alpha = 0;
        bubble.Scale = new Vector2(0.5f);
        floatingTextSequence = new Sequence()
            .Then(group.FadeTo(1, 0.2f).Eased(Ease.OutCubic)).With(bubble.ScaleTo(1, 0.2f).Eased(Ease.OutBack))
            .Wait(1.5f)
            .Then(group.FadeTo(0, 0.3f).Eased(Ease.InCubic)).With(bubble.ScaleTo(0.5f, 0.3f).Eased(Ease.InBack))
            .For(bubble)
            .OnComplete(() => bubble.SetActive(false));
    }

    void Classify(Vector2 position)
    {
        CurrentDragPosition = position;
        var moved = position - DragStartPosition;
        if (moved.Length() < Input.TapSlip) return;
        if (MathF.Abs(moved.Y) > MathF.Abs(moved.X))
        {
            if (MathF.Abs(moved.Y) > verticalDragThreshold) swipe = Swipe.Vertical;
            return;
        }

        // A page that was lifted can fall back; a next sentence or the end of the story cannot be taken back.
        var isPageLifted = CanDrag && (moved.X > 0 || !IsAtLastPage());
        if (!isPageLifted && MathF.Abs(moved.X) < StepDistance) return;

        swipe = Swipe.Horizontal;
        isLeft = moved.X > 0;
        if (!CanDrag) currentModeController?.OnAttemptToTurnPageWhileBlocked();
        else if (isLeft) OnMouseDragLeftPage();
        else OnMouseDragRightPage();
    }
}

/// <summary>What becomes of a piece that is dragged to the edge of its area.</summary>
public enum DragEdge
{
    /// <summary>It slides along the edge.</summary>
    Slide,

    /// <summary>It waits where it last was inside.</summary>
    Stop,

    /// <summary>It follows the finger anywhere.</summary>
    None,
}

/// <summary>
/// Something that the child carries to a <see cref="DropTarget"/>. One piece is held at a time, by one finger, and every
/// <see cref="OnPickUp"/> is followed by one <see cref="OnDrop"/>, even if the piece was closed or hidden meanwhile.
/// </summary>
public abstract class DragPiece : Touchable, IPressHandler, IDragHandler, IReleaseHandler
{
    static DragPiece? held;

    /// <summary>The rectangle that drop rules measure; left out, the piece's own.</summary>
    [Scene] SceneObject? dropBox;

    /// <summary>What the piece stays inside; left out, the screen.</summary>
    [Scene] SceneObject? dragWithin;

    [Scene] DragEdge edge;

    /// <summary>It hangs on the finger where it was taken, instead of by its pivot.</summary>
    [Scene] bool keepsGrip;

    /// <summary>It goes over its siblings when it is taken. Switch their layout off first, or that reorders them.</summary>
    [Scene] bool comesToFront = true;

    /// <summary>A finger can take it out of its flight.</summary>
    [Scene] bool catchable;

    Vector2 localHome, grip;
    int fingerId;
    double takenAt;
    Tween? flight;

    static DragPiece() => Runtime.OnReset(() => held = null);

    /// <summary>The piece under the child's finger, if there is one.</summary>
    public static DragPiece? Held => held.OrNull();

    public bool IsCorrect { get; set; }

    public bool IsHeld => Held == this;

    public bool IsFlying => flight is { IsActive: true };

    /// <summary>Whether the finger has carried it since it was last taken; if not, that was a tap.</summary>
    public bool WasCarried { get; private set; }

    /// <summary>
    /// The system took the finger away. That counts as a drop beside every target, so that nothing is chosen.
    /// </summary>
    public bool WasCancelled { get; private set; }

    /// <summary>The world position to which it returns: at first, where it started. It moves along with the parent.</summary>
    public Vector2 Home { get => Owner.Parent!.ToWorld(localHome); set => localHome = Owner.Parent!.ToLocal(value); }

    /// <summary>In the parent's units. Divided by a speed, it gives the seconds of the way home.</summary>
    public float DistanceFromHome => Vector2.Distance(Owner.LocalPosition, localHome);

    /// <summary>Where the finger holds it, or last did, in world units.</summary>
    public Vector2 Finger { get; private set; }

    /// <summary>What drop rules measure, in world units.</summary>
    public Rect DropBounds => (dropBox ?? Owner).WorldBounds;

    /// <summary>False for a piece that something else pulls after <see cref="Finger"/>, such as a rope.</summary>
    protected virtual bool FollowsFinger => true;

    private protected sealed override bool IsInUse => IsHeld || IsFlying;

    bool IsUnderRestingFinger => !WasCarried && Clock.UnscaledTime - takenAt > Input.RestSeconds;

    /// <summary>Makes its present place its home, unless it is in the air.</summary>
    public void SettleHere()
    {
        if (!IsHeld && !IsFlying) localHome = Owner.LocalPosition;
    }

    public void JumpHome()
    {
        flight?.Kill();
        Owner.LocalPosition = localHome;
    }

    /// <summary>False when it was caught or sent elsewhere. The token ends only the waiting: a piece is never stranded.</summary>
    public Task<bool> ReturnHome(float seconds, CancellationToken cancel, Ease ease = Ease.Linear) =>
        Fly(Owner.MoveLocalTo(localHome, seconds).Eased(ease), cancel);

    /// <summary>Shakes where it is, by a strength in the parent's units, and then does <see cref="ReturnHome"/>.</summary>
    public Task<bool> ShakeAndReturn(
        float shakeSeconds, Vector2 strength, float seconds, CancellationToken cancel, Ease ease = Ease.Linear)
    {
        var shake = Owner.Shake(shakeSeconds, strength);
        return Fly(new Sequence().Then(shake).Then(Owner.MoveLocalTo(localHome, seconds).Eased(ease)), cancel);
    }

    /// <summary>Closes the piece, marks the target as taken and flies onto it.</summary>
    public Task<bool> SnapTo(DropTarget target, float seconds, CancellationToken cancel, Ease ease = Ease.OutQuad)
    {
        IsOpen = false;
        IsChosen = true;
        target.IsUsed = true;
        return Fly(Owner.MoveTo(target.Owner.Position, seconds).Eased(ease), cancel);
    }

    void IPressHandler.OnPress(PointerEvent pointer)
    {
        if (Held is { IsUnderRestingFinger: true } other) other.LetGo(isCancelled: true);
        if (!IsOpen || Held is not null || (IsFlying && !catchable)) return;
        held = this;
        fingerId = pointer.PointerId;
        takenAt = Clock.UnscaledTime;
        Finger = pointer.WorldPosition;
        grip = keepsGrip ? Owner.Position - Finger : Vector2.Zero;
        WasCarried = WasCancelled = false;
        flight?.Kill();
        if (comesToFront) Owner.MoveToFront();
        OnPickUp();
    }

    void IDragHandler.OnDrag(PointerEvent pointer)
    {
        if (!IsHeldBy(pointer)) return;
        flight?.Kill();
        Finger = pointer.WorldPosition;
        if (FollowsFinger) Owner.Position = WithinArea(Finger + grip);
        Carry();
    }

    void IReleaseHandler.OnRelease(PointerEvent pointer)
    {
        if (!IsHeldBy(pointer)) return;
        Finger = pointer.WorldPosition;
        LetGo(pointer.IsCancelled);
    }

    protected virtual void OnPickUp() { }

    /// <summary>Once, when the finger first moves the piece.</summary>
    protected virtual void OnCarry() { }

    /// <summary>The piece stays where it was let go: the game snaps it or sends it home.</summary>
    protected abstract void OnDrop();

    protected override void OnWake()
    {
        base.OnWake();
        SettleHere();
    }

    void LetGo(bool isCancelled)
    {
        WasCancelled = isCancelled;
        if (isCancelled) Carry();
        held = null;
        if (WasCarried && IsOverFreePlace()) DragIdleTimer.RestartAll();
        OnDrop();
    }

    void Carry()
    {
        if (WasCarried) return;
        WasCarried = true;
        OnCarry();
    }

    bool IsOverFreePlace() => World.FindAll<DropTarget>().Exists(place => place.Owner != Owner && !place.IsUsed
        && (place.DropBounds.Contains(Finger) || place.DropBounds.Contains(DropBounds.Center)));

    bool IsHeldBy(PointerEvent pointer) => IsHeld && pointer.PointerId == fingerId;

    Vector2 WithinArea(Vector2 wanted)
    {
        if (edge == DragEdge.None) return wanted;
        var area = dragWithin?.WorldBounds ?? Screen.WorldRect;
        var box = Owner.WorldBounds;
        var inside = Vector2.Clamp(wanted, Owner.Position + area.Min - box.Min, Owner.Position + area.Max - box.Max);
        return edge == DragEdge.Slide || inside == wanted ? inside : Owner.Position;
    }

    async Task<bool> Fly(Tween movement, CancellationToken cancel)
    {
        var hasArrived = false;
        flight?.Kill();
        flight = movement.For(Owner).OnComplete(() => hasArrived = true);
        await movement.Await(cancel, OnCancel.KeepAndThrow);
        return hasArrived;
    }
}

namespace Pivran.Engine;

/// <summary>
/// Moves its content under the finger and the wheel, with inertia and elastic ends, on unscaled time.
/// The content's parent is the viewport. Drags between the items need a graphic there, such as a <see cref="TouchArea"/>.
/// </summary>
public class ScrollArea : Component, IScrollHandler
{
    /// <summary>The share of a fling's speed that is left after a second.</summary>
    const float Glide = 0.135f;

    const float RestingSpeed = 1, CaughtSpeed = 300;
    const float Stretchiness = 0.55f, SpringRate = 16;
    const float WheelStep = 160, WheelRate = 18;

    /// <summary>Less than this past an end is rounding: far down a long list, floats are coarse.</summary>
    const float Unnoticed = 0.25f;

    /// <summary>How quickly, per second, the measured speed follows the finger.</summary>
    const float SpeedResponse = 25;

    int? draggingPointer;
    Vector2 dragged, wheelToGo;
    (Vector2 Offset, Vector2 Share, bool Resting)? reported;

    /// <summary>
    /// The normalised position, once in each frame in which the content moved, changed its size or came to rest.
    /// </summary>
    public event Action<Vector2>? ValueChanged;

    /// <summary>A <see cref="RecycledList"/> makes its own.</summary>
    [Scene] public SceneObject? Content { get; set; }

    [Scene] public bool Horizontal { get; set; } = true;
    [Scene] public bool Vertical { get; set; } = true;

    /// <summary>The content can be pulled past its ends, and springs back.</summary>
    [Scene] public bool Elastic { get; set; } = true;

    [Scene] public bool Inertia { get; set; } = true;

    public SceneObject Viewport => Content?.Parent ?? Owner;

    /// <summary>Of the content, in units a second: to the right and up.</summary>
    public Vector2 Velocity { get; set; }

    public bool IsDragging => draggingPointer is not null;

    /// <summary>How much of the content lies beyond the viewport's left and top edge.</summary>
    public Vector2 Offset
    {
        get
        {
            if (Content is null) return Vector2.Zero;
            var corner = Content.LocalPosition + new Vector2(Content.Rect.Left, Content.Rect.Top) * Content.Scale;
            return new(Viewport.Rect.Left - corner.X, corner.Y - Viewport.Rect.Top);
        }
        set => Content?.AnchoredPosition += Mirror(value - Offset);
    }

    /// <summary>x: 0 is the left end. y: 1 is the top. Setting it runs any layout that is due for the content first.</summary>
    public Vector2 NormalizedPosition
    {
        get => new(HorizontalPosition, VerticalPosition);
        set => (HorizontalPosition, VerticalPosition) = (value.X, value.Y);
    }

    public float HorizontalPosition { get => Share(Axis.Horizontal); set => SetShare(Axis.Horizontal, value); }

    /// <summary>1 is the top, 0 the bottom.</summary>
    public float VerticalPosition { get => 1 - Share(Axis.Vertical); set => SetShare(Axis.Vertical, 1 - value); }

    /// <summary>While set, a jump owns the position, and finger and wheel wait.</summary>
    internal bool IsSteered { get; set; }

    public void StopMovement() => Velocity = wheelToGo = dragged = Vector2.Zero;

    public virtual void OnDragBegin(PointerEvent pointer)
    {
        if (IsLive) draggingPointer ??= pointer.PointerId;
    }

    public virtual void OnDrag(PointerEvent pointer)
    {
        if (draggingPointer != pointer.PointerId || IsSteered) return;
        var movement = Mirror(pointer.MovementIn(Viewport));
        var before = Offset;
        if (Horizontal) Pull(Axis.Horizontal, movement.X);
        if (Vertical) Pull(Axis.Vertical, movement.Y);
        dragged += Mirror(Offset - before);
    }

    public virtual void OnDragEnd(PointerEvent pointer)
    {
        if (draggingPointer != pointer.PointerId) return;
        if (dragged != Vector2.Zero) MeasureSpeed(Clock.UnscaledDelta);
        if (!Inertia) Velocity = Vector2.Zero;
        draggingPointer = null;
    }

    /// <summary>A wheel that turns across the area's only axis scrolls along it.</summary>
    public virtual void OnWheel(Vector2 notches)
    {
        if (IsDragging || IsSteered) return;
        var steps = new Vector2(notches.X, -notches.Y) * WheelStep;
        Velocity = Vector2.Zero;
        if (Horizontal) wheelToGo.X += Vertical ? steps.X : steps.X + steps.Y;
        if (Vertical) wheelToGo.Y += steps.Y;
    }

    public bool ScrollsAlong(Axis axis) => axis == Axis.Horizontal ? Horizontal : Vertical;

    bool IScrollHandler.Catch()
    {
        var wasFlying = !IsDragging && Velocity.Length() > CaughtSpeed;
        if (!IsDragging) StopMovement();
        return wasFlying;
    }

    /// <summary>The offsets at both ends. Content that is smaller than the viewport rests where its pivot says.</summary>
    internal (float First, float Last) Ends(Axis axis)
    {
        if (Content is null) return (0, 0);
        var hidden = (Content.Size * Content.Scale - Viewport.Size).Along(axis);
        var rest = hidden * (axis == Axis.Horizontal ? Content.Pivot.X : 1 - Content.Pivot.Y);
        return hidden > 0 ? (0, hidden) : (rest, rest);
    }

    internal void SetOffset(Axis axis, float offset) => Offset = Offset.With(axis, offset);

    protected override void OnFrame()
    {
        var seconds = Clock.UnscaledDelta;
        if (seconds <= 0 || IsSteered) return;

        // A derived class may have kept the end of the drag to itself.
        if (IsDragging && !Input.Touches.Any(touch => touch.Id == draggingPointer)) draggingPointer = null;
        if (IsDragging)
        {
            MeasureSpeed(seconds);
            return;
        }

        Coast(Axis.Horizontal, seconds);
        Coast(Axis.Vertical, seconds);
    }

    protected override void OnLateFrame()
    {
        var now = (Offset, NormalizedPosition, Velocity == Vector2.Zero);
        if (reported == now) return;
        reported = now;
        ValueChanged.Raise(now.NormalizedPosition);
    }

    protected override void OnDisable()
    {
        draggingPointer = null;
        StopMovement();
    }

    /// <summary>Between offsets and movements of the content: it goes left and up as the offsets grow.</summary>
    static Vector2 Mirror(Vector2 vector) => vector with { X = -vector.X };

    float Share(Axis axis) => Ends(axis) is (0, > 0 and var last) ? Offset.Along(axis) / last : 0;

    void SetShare(Axis axis, float share)
    {
        if (Content is null) return;
        Layout.RunDue(around: Content);
        var (first, last) = Ends(axis);
        SetOffset(axis, float.Lerp(first, last, share));
    }

    void MeasureSpeed(float seconds)
    {
        if (seconds <= 0) return;
        Velocity = Vector2.Lerp(dragged / seconds, Velocity, MathF.Exp(-SpeedResponse * seconds));
        if (Velocity.Length() < RestingSpeed) Velocity = Vector2.Zero;
        dragged = Vector2.Zero;
    }

    /// <summary>Past an end the content follows less and less, and never further than the viewport is long.</summary>
    void Pull(Axis axis, float distance)
    {
        var (first, last) = Ends(axis);
        var view = Math.Max(Viewport.Size.Along(axis), 1);
        var offset = Offset.Along(axis);
        var inside = Math.Clamp(offset, first, last);
        var stretch = offset - inside;

        var finger = inside + distance + stretch / (Stretchiness * Math.Max(1 - Math.Abs(stretch) / view, 0.01f));
        inside = Math.Clamp(finger, first, last);
        var pull = (finger - inside) * Stretchiness;
        SetOffset(axis, Elastic ? inside + pull / (1 + Math.Abs(pull) / view) : inside);
    }

    void Coast(Axis axis, float seconds)
    {
        var (first, last) = Ends(axis);
        var offset = Offset.Along(axis);
        var speed = Mirror(Velocity).Along(axis);
        var inside = Math.Clamp(offset, first, last);
        var stretch = offset - inside;
        var wheel = wheelToGo.Along(axis);

        if (!ScrollsAlong(axis))
        {
            speed = 0;
            wheel = 0;
        }
        else if (Math.Abs(stretch) > Unnoticed)
        {
            // A critically damped spring, solved exactly, so that a long frame cannot make it swing.
            var decay = MathF.Exp(-SpringRate * seconds);
            var push = (speed + SpringRate * stretch) * seconds;
            stretch = (stretch + push) * decay;
            speed = (speed - SpringRate * push) * decay;
            wheel = 0;
            if (!Elastic || (Math.Abs(stretch) < 0.5f && Math.Abs(speed) < 10))
            {
                stretch = 0;
                speed = 0;
            }

            SetOffset(axis, inside + stretch);
        }
        else if (wheel != 0)
        {
            var step = Math.Abs(wheel) < 0.5f ? wheel : wheel * (1 - MathF.Exp(-WheelRate * seconds));
            var reached = Math.Clamp(offset + step, first, last);
            wheel = reached == offset + step ? wheel - step : 0;
            SetOffset(axis, reached);
        }
        else if (speed != 0)
        {
            speed = Math.Abs(speed) < RestingSpeed ? 0 : speed * MathF.Pow(Glide, seconds);
            offset += speed * seconds;
            SetOffset(axis, Elastic ? offset : Math.Clamp(offset, first, last));
            if (!Elastic && (offset < first || offset > last)) speed = 0;
        }

        Velocity = Mirror(Mirror(Velocity).With(axis, speed));
        wheelToGo = wheelToGo.With(axis, wheel);
    }
}

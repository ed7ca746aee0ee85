namespace Pivran.Engine;

/// <summary>One finger or the mouse: turns its presses and moves into events for the objects that it meets.</summary>
sealed class Pointer(int id)
{
    readonly PointerEvent data = new() { PointerId = id };
    readonly List<SceneObject> hovered = [];

    // Handlers are noted at the press, since most of them switch themselves off when they hear of it.
    IReleaseHandler[] releasing = [];
    List<IDragHandler[]> dragCandidates = [];
    IDragHandler[] dragging = [];
    SceneObject? clickTarget;
    Graphic? pressed;
    double pressedAt;

    /// <summary>Nothing waits for its movement or its end. Scenery has answered the press, and that was all.</summary>
    bool holdsNothing;

    /// <summary>What holds this pointer down, or null.</summary>
    public long? Source { get; private set; }

    public bool IsResting =>
        Source is not null && !data.IsDrag && (holdsNothing || Clock.UnscaledTime - pressedAt > Input.RestSeconds);

    public static void TurnWheel(Vector2 position, Vector2 notches)
    {
        var areas = Handlers.Upwards<IScrollHandler>(TopmostAt(position)?.Owner);
        Handlers.Call(Choose(areas, notches), notches, static (area, turn) => area.OnWheel(turn));
    }

    public void Press(long source, Vector2 position)
    {
        MoveTo(position);
        Source = source;
        pressed = TopmostAt(position);
        data.PressPosition = position;
        data.Movement = Vector2.Zero;
        data.IsDrag = false;
        data.IsCancelled = false;
        data.PressCamera = pressed?.Canvas?.Camera;
        Input.Note(id, TouchPhase.Began, position);

        var hit = pressed?.Owner;
        var target = hit;
        while (target is not null && !Handlers.Has<IPressHandler>(target) && !Handlers.Has<IReleaseHandler>(target))
            target = target.Parent;

        releasing = Handlers.On<IReleaseHandler>(target);
        dragCandidates = Handlers.Upwards<IDragHandler>(hit);
        clickTarget = Handlers.Nearest<IClickHandler>(hit);
        holdsNothing = releasing is [] && dragCandidates is [] && clickTarget is null;
        pressedAt = Clock.UnscaledTime;
        foreach (var area in dragCandidates.SelectMany(handlers => handlers).OfType<IScrollHandler>())
            if (area.Catch()) clickTarget = null;

        InputFocus.FollowPress(hit);
        Send(Handlers.On<IPressHandler>(target), static (handler, pointer) => handler.OnPress(pointer));
    }

    public void Move(Vector2 position)
    {
        MoveTo(position);
        if (Source is null) return;
        Input.Note(id, TouchPhase.Moved, position);
        if (!data.IsDrag && IsMoreThanTap()) BeginDrag();
        if (data.IsDrag && data.Movement != Vector2.Zero) Send(dragging, static (handler, pointer) => handler.OnDrag(pointer));
    }

    public void Release(Vector2 position)
    {
        if (position != data.Position) Move(position);
        data.Under = TopmostAt(position)?.Owner;
        Lift(TouchPhase.Ended, clicks: !data.IsDrag && IsStillOnClickTarget());
    }

    public void Cancel()
    {
        if (Source is not null) Lift(TouchPhase.Canceled, clicks: false);
    }

    static Graphic? TopmostAt(Vector2 position) => Scenery.At(position).FirstOrDefault();

    /// <summary>The innermost candidates that take a movement in that direction; failing that, the innermost.</summary>
    static T[] Choose<T>(List<T[]> candidates, Vector2 direction)
    {
        var axis = Math.Abs(direction.X) > Math.Abs(direction.Y) ? Axis.Horizontal : Axis.Vertical;
        return candidates.Find(handlers => !handlers.OfType<IScrollHandler>().Any(area => !area.ScrollsAlong(axis)))
            ?? candidates.FirstOrDefault() ?? [];
    }

    static bool ClicksWhereverReleased(SceneObject? thing) =>
        Handlers.On<IClickHandler>(thing).Any(static handler => handler.ClicksWhereverReleased);

    bool IsMoreThanTap()
    {
        if (dragCandidates is not [var innermost, ..] || data.Position == data.PressPosition) return false;
        return innermost.Any(static handler => handler.DragsAtOnce)
            || Vector2.Distance(data.Position, data.PressPosition) >= Input.TapSlip;
    }

    void BeginDrag()
    {
        data.IsDrag = true;
        data.Movement = data.Position - data.PressPosition;
        dragging = Choose(dragCandidates, data.Movement);
        Send(dragging, static (handler, pointer) => handler.OnDragBegin(pointer));
    }

    void Lift(TouchPhase phase, bool clicks)
    {
        var hovers = Source == InputQueue.Mouse && id == 0;
        Source = null;
        data.IsCancelled = phase == TouchPhase.Canceled;
        Input.Note(id, phase, data.Position);

        Send(releasing, static (handler, pointer) => handler.OnRelease(pointer));
        Send(dragging, static (handler, pointer) => handler.OnDragEnd(pointer));
        if (clicks) Send(Handlers.On<IClickHandler>(clickTarget), static (handler, pointer) => handler.OnClick(pointer));

        releasing = [];
        dragCandidates = [];
        dragging = [];
        clickTarget = null;
        pressed = null;
        data.IsDrag = false;
        if (!hovers) Hover(null);
    }

    bool IsStillOnClickTarget()
    {
        if (clickTarget is null) return false;
        var under = Handlers.Nearest<IClickHandler>(data.Under);
        if (under == clickTarget || (ClicksWhereverReleased(clickTarget) && !ClicksWhereverReleased(under))) return true;
        if (pressed is not { IsLive: true, TakesTouches: true }) return false;
        for (var above = pressed.Owner; above is not null; above = above.Parent)
            if (above.Get<CanvasGroup>() is { IsLive: true, BlocksTouches: false }) return false;

        // Buttons shrink and fish swim on under the finger. Still inside and yet not hit: something has come to lie on top.
        var bounds = pressed.Owner.WorldBounds;
        var nearest = Vector2.Clamp(data.WorldPosition, bounds.Min, bounds.Max);
        return nearest != data.WorldPosition
            && Vector2.Distance(Screen.FromWorld(nearest, data.PressCamera), data.Position) <= Input.TapSlip;
    }

    void MoveTo(Vector2 position)
    {
        data.Movement = position - data.Position;
        data.Position = position;
        Input.NotePlace(id, position);
        Hover(TopmostAt(position)?.Owner);
    }

    void Hover(SceneObject? under)
    {
        data.Under = under;
        for (var i = hovered.Count - 1; i >= 0; i--)
        {
            var left = hovered[i];
            if (under?.IsWithin(left) == true) continue;
            hovered.RemoveAt(i);
            Send(Handlers.On<IHoverHandler>(left), static (handler, pointer) => handler.OnPointerLeave(pointer));
        }

        for (var over = Handlers.Nearest<IHoverHandler>(under); over is not null;
             over = Handlers.Nearest<IHoverHandler>(over.Parent))
        {
            if (hovered.Contains(over)) continue;
            hovered.Add(over);
            Send(Handlers.On<IHoverHandler>(over), static (handler, pointer) => handler.OnPointerEnter(pointer));
        }
    }

    void Send<T>(T[] handlers, Action<T, PointerEvent> call)
    {
        data.Used = false;
        Handlers.Call(handlers, data, call);
    }
}

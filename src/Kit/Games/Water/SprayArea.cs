/// <summary>
/// Where a finger aims a <see cref="WaterJet"/>: the last one that pressed or went elsewhere, as others may only hold the tablet.
/// </summary>
[Requires(typeof(CanvasGroup))]
public abstract class SprayArea : Component, IPressHandler, IDragHandler, IReleaseHandler
{
    /// <summary>What the jet and the character aim at. It follows the finger.</summary>
    [Scene] SceneObject draggingIcon;

    /// <summary>The aim stays between its left and right edges.</summary>
    [Scene] SceneObject dragAbleArea;

    int? fingerId;

    /// <summary>Takes presses. Switching it off ends a press without <see cref="OnLift"/>.</summary>
    public bool IsCanDrag
    {
        get;
        set
        {
            field = value;
            Owner.Require<CanvasGroup>().BlocksTouches = value;
            if (value) return;
            fingerId = null;
            WaterIcon.DisappearWaterAnim();
        }
    }

    [Scene] protected WaterJet WaterIcon { get; set; }

    bool IDragHandler.DragsAtOnce => true;

    /// <summary>In world units. It may lie beyond the edge at which the aim has stopped.</summary>
    protected Vector2 Finger { get; private set; }

    void IPressHandler.OnPress(PointerEvent pointer)
    {
        if (!IsCanDrag) return;
        fingerId = pointer.PointerId;
        SetDraggedPosition(pointer);
        OnPressDown();
    }

    void IDragHandler.OnDrag(PointerEvent pointer)
    {
        if (fingerId is null || (pointer.PointerId != fingerId && !HasGoneElsewhere(pointer))) return;
        fingerId = pointer.PointerId;
        SetDraggedPosition(pointer);
        OnMove();
    }

    void IReleaseHandler.OnRelease(PointerEvent pointer)
    {
        if (pointer.PointerId != fingerId) return;
        fingerId = null;
        WaterIcon.DisappearWaterAnim();
        OnLift();
    }

    protected override void OnWake() => IsCanDrag = false;

    /// <summary>The game lets the jet appear, at once or when its character is ready.</summary>
    protected abstract void OnPressDown();

    protected virtual void OnMove() { }

    protected abstract void OnLift();

    static bool HasGoneElsewhere(PointerEvent pointer) =>
        Vector2.Distance(pointer.Position, pointer.PressPosition) > Input.TapSlip;

    void SetDraggedPosition(PointerEvent pointer)
    {
        Finger = pointer.WorldPosition;
        var range = dragAbleArea.WorldBounds;
        draggingIcon.Position = Finger with { X = Math.Clamp(Finger.X, range.Left, range.Right) };
    }
}

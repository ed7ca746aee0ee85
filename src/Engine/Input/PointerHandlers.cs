namespace Pivran.Engine;

/// <summary>
/// A component that answers the pointer. Each kind of event goes to the nearest object, from the touched one upwards,
/// that has a live handler for it, and there to every such handler.
/// The order is press, drag begin, drags, release, drag end; without a drag, the click follows the release.
/// </summary>
public interface IPointerHandler;

public interface IPressHandler : IPointerHandler
{
    void OnPress(PointerEvent pointer);
}

/// <summary>The pressed object gets its release wherever the pointer is, even if it was switched off meanwhile.</summary>
public interface IReleaseHandler : IPointerHandler
{
    void OnRelease(PointerEvent pointer);
}

public interface IClickHandler : IPointerHandler
{
    /// <summary>
    /// A press that ends far away clicks too, unless it ends on another such thing: young children carry what they choose.
    /// </summary>
    bool ClicksWhereverReleased => false;

    void OnClick(PointerEvent pointer);
}

/// <summary>Owns a drag that starts on it until the pointer lifts, even if it was switched off meanwhile.</summary>
public interface IDragHandler : IPointerHandler
{
    /// <summary>
    /// The first movement begins the drag, for aiming, tracing and sliders. Otherwise less than <see cref="Input.TapSlip"/> is a tap.
    /// </summary>
    bool DragsAtOnce => false;

    void OnDragBegin(PointerEvent pointer) { }

    void OnDrag(PointerEvent pointer);

    void OnDragEnd(PointerEvent pointer) { }
}

/// <summary>Hears of the pointer coming over its object or anything below it, pressed or not.</summary>
public interface IHoverHandler : IPointerHandler
{
    void OnPointerEnter(PointerEvent pointer);

    void OnPointerLeave(PointerEvent pointer) { }
}

/// <summary>Takes drags and the wheel only along its own axes, so that rows can sit inside columns.</summary>
interface IScrollHandler : IDragHandler
{
    bool ScrollsAlong(Axis axis);

    /// <summary>A finger came down on it. True when that stopped a fling: such a touch is not meant as a tap.</summary>
    bool Catch();

    void OnWheel(Vector2 notches);
}

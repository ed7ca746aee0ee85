namespace Pivran.UI.Lesson;

/// <summary>The map's scroll area, which can be told to ignore the finger.</summary>
public sealed class ScrollRectCustom : ScrollArea
{
    /// <summary>Units a second for each notch.</summary>
    const float WheelPush = 450;

    /// <summary>A drag that ends meanwhile lifts the block.</summary>
    public bool BlockScroll { get; set; }

    public override void OnDragBegin(PointerEvent pointer)
    {
        if (!BlockScroll)
            base.OnDragBegin(pointer);
    }

    public override void OnDrag(PointerEvent pointer)
    {
        if (!BlockScroll)
            base.OnDrag(pointer);
    }

    public override void OnDragEnd(PointerEvent pointer)
    {
        if (BlockScroll)
            BlockScroll = false;
        else
            base.OnDragEnd(pointer);
    }

    /// <summary>The wheel flings the map, since the mascot and the go-to buttons go by its speed.</summary>
    public override void OnWheel(Vector2 notches)
    {
        if (!BlockScroll && !IsDragging)
            Velocity += new Vector2((notches.Y - notches.X) * WheelPush, 0);
    }
}

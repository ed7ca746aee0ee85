using PivranBase.Observer;

namespace Pivran.Game.DivozUdiVovedi;

/// <summary>The drawing hand: it follows one finger and leaves a line. A stroke traced in several goes stays one line.</summary>
public sealed class ItemHandController : Touchable, IPressHandler, IDragHandler, IReleaseHandler
{
    /// <summary>In world units.</summary>
    const float ShortestStep = 0.01f;

    [Scene] Image imageItem;

    /// <summary>Copied for every line.</summary>
    [Scene] Line line;

    /// <summary>Shows where the stroke goes on.</summary>
    [Scene] SceneObject arrow;

    readonly List<Line> listLines = [];
    Line? currentLine;
    int? finger;

    /// <summary>Where it was before its latest move.</summary>
    public Vector2 PreviousPosition { get; private set; }

    public bool IsHeld => finger is not null;

    public bool DragsAtOnce => true;

    public int GetCountLine() => listLines.Count;

    public void SetUpItem(Theme theme)
    {
        imageItem.Sprite = theme.SpriteItemHand;
        line.Color = theme.ColorLine;
    }

    /// <summary>Pops up there, and can then be taken.</summary>
    public void SetFirstPoint(Vector2 position)
    {
        Owner.Position = position;
        Owner.Scale = Vector2.Zero;
        SetActiveItemHand(true);
        Owner.ScaleTo(1, 0.3f).OnComplete(() => IsOpen = true);
    }

    public void PointTo(Vector2? goal)
    {
        arrow.SetActive(goal is not null);
        if (goal - Owner.Position is { } way) arrow.Rotation = float.RadiansToDegrees(MathF.Atan2(way.Y, way.X));
    }

    /// <summary>Hiding it ends line and drag. The finger that held it is not heard again until it presses anew.</summary>
    public void SetActiveItemHand(bool isShown)
    {
        Owner.SetActive(isShown);
        if (isShown) return;
        finger = null;
        currentLine = null;
        IsOpen = false;
    }

    public void ClearAllLines() => RemoveLinesFromIndex(0);

    public void RemoveLinesFromIndex(int index)
    {
        listLines[index..].ForEach(old => old.Owner.Destroy());
        listLines.RemoveRange(index, listLines.Count - index);
    }

    public void OnPress(PointerEvent pointer)
    {
        if (!IsOpen || finger is not null) return;
        finger = pointer.PointerId;
        currentLine ??= StartNewLine();
        ObserverManager.TriggerEvent(new ItemChannel(ItemChannel.Type.DragStart));
    }

    public void OnDrag(PointerEvent pointer)
    {
        if (pointer.PointerId != finger || currentLine is not { Points: var points }) return;
        PreviousPosition = Owner.Position;
        Owner.Position = pointer.WorldPosition;
        if (Vector2.Distance(points[^1], Owner.Position) > ShortestStep) points.Add(Owner.Position);
        ObserverManager.TriggerEvent(new ItemChannel(ItemChannel.Type.Drag));
    }

    public void OnRelease(PointerEvent pointer)
    {
        if (pointer.PointerId != finger) return;
        finger = null;
        ObserverManager.TriggerEvent(new ItemChannel(ItemChannel.Type.DragEnd));
    }

    Line StartNewLine()
    {
        var copy = line.Copy(line.Owner.Parent);
        copy.Points = [Owner.Position];
        copy.Owner.SetActive(true);
        listLines.Add(copy);
        return copy;
    }
}

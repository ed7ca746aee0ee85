namespace Pivran.XQ5.BEPS01Re_FuelingSpacecraft;

/// <summary>While it is shown, a swipe anywhere slides a line of tubes that is wider than the screen.</summary>
public sealed class ScrollInput : Component
{
    const float dragThreshold = 20, PixelsPerUnit = 100, BackSeconds = 0.3f, ToRightSeconds = 1, HiddenWay = 0.2f;

    [Scene] SceneObject row, leftSide, rightSide;

    /// <summary>Each is shown while the line reaches beyond that side.</summary>
    [Scene] SceneObject moreLeft, moreRight;

    Vector2? startTouchPos;
    float initialX;

    public bool CanScroll { get; set; }

    /// <summary>From a swipe's first step until the finger lifts.</summary>
    public bool IsScrolling { get; private set; }

    float WayToLeftEnd => leftSide.Position.X - row.WorldBounds.Left;

    float WayToRightEnd => rightSide.Position.X - row.WorldBounds.Right;

    public void SaveInitialPositions() => initialX = row.Position.X;

    public void MoveBackToInitialPositions()
    {
        if (CanScroll) row.MoveXTo(initialX, BackSeconds);
    }

    public void MoveToShowRightSide()
    {
        if (CanScroll) row.MoveXTo(row.Position.X + WayToRightEnd, ToRightSeconds);
    }

    /// <summary>Slides the line just far enough for that part of it to be seen whole.</summary>
    public Task Reveal(SceneObject part, CancellationToken cancel)
    {
        var box = part.WorldBounds;
        var way = Math.Max(0, leftSide.Position.X - box.Left) + Math.Min(0, rightSide.Position.X - box.Right);
        return CanScroll && way != 0 ? row.MoveXTo(row.Position.X + way, ToRightSeconds).Await(cancel) : Task.CompletedTask;
    }

    protected override void OnFrame()
    {
        moreLeft.SetActive(CanScroll && WayToLeftEnd > HiddenWay);
        moreRight.SetActive(CanScroll && WayToRightEnd < -HiddenWay);
        if (Input.PrimaryWentDown) startTouchPos = Input.Position;
        if (!Input.PrimaryIsHeld || DragPiece.Held is BEPS01RFSTubeItem { IsDragObject: true }) EndSwipe();
        if (!CanScroll || startTouchPos is not { } start) return;
        if (!IsScrolling && Vector2.Distance(Input.Position, start) <= dragThreshold) return;

        var step = Math.Min((Input.Position.X - start.X) / PixelsPerUnit, WayToLeftEnd);
        row.Position += new Vector2(Math.Max(step, WayToRightEnd), 0);
        IsScrolling = true;
        startTouchPos = Input.Position;
    }

    protected override void OnDisable() => EndSwipe();

    void EndSwipe()
    {
        startTouchPos = null;
        IsScrolling = false;
    }
}

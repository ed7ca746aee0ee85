using Pivran.Game.Helper;
using PivranBase.Guiding;
using PivranBase.Observer;

namespace Pivran.Game.DivozUdiVovedi;

public sealed record GamePlayDependency(
    GuidingController GuidingController, FireworkSystem Fireworks, LetterController LetterController,
    ListPartController ListPartController, ItemHandController ItemHandController, AudioClip AudioFireWork,
    AudioClip AudioPop1, AudioClip AudioPop2, AudioClip AudioPop3, AudioClip AudioSlide);

/// <summary>The child leads the drawing hand through each stroke's points. Leaving the path begins that stroke again.</summary>
public sealed class DivozUdiVovediGamePlayState : GameState<GamePlayDependency>, EventListener<ItemChannel>
{
    /// <summary>In world units: how near the first point a press counts, and how far from a reached one is free.</summary>
    const float StartReach = 0.5f, Leeway = 1;

    /// <summary>The cosine of the widest angle by which the hand may miss the way to the next point.</summary>
    const float LeastAlignment = 0.86f;

    readonly DragIdleTimer timeGuiding = new(seconds: 7);
    readonly Interruptible hint = new();

    /// <summary>How many of the drawn lines belong to finished strokes.</summary>
    int CountLineSafe;

    protected override string FailureText => "DoneLine exception: ";

    ItemHandController Pen => Scene.ItemHandController;

    ListPartController Strokes => Scene.ListPartController;

    List<ItemPointController> Markers => Strokes.Markers;

    ItemPointController? PointCurrent => Markers.FindLast(marker => marker.IsMatch);

    ItemPointController? PointNext => Markers.Find(marker => !marker.IsMatch);

    /// <summary>A marker is reached before the hand lies on it, so the one before that counts too.</summary>
    bool IsNearReachedPoints => Markers.Where(marker => marker.IsMatch).TakeLast(2).Any(marker => DistanceTo(marker) < Leeway);

    public override void OnUpdate()
    {
        if (Pen is { IsOpen: true, IsHeld: false } && timeGuiding.Tick()) Run(Guiding);
    }

    public void OnMMEvent(ItemChannel eventType)
    {
        hint.Stop();
        switch (eventType.TypeEvent)
        {
            case ItemChannel.Type.DragStart: HandleDragStart(); break;
            case ItemChannel.Type.Drag: HandleOnDrag(); break;
            case ItemChannel.Type.DragEnd: HandleDragEnd(); break;
        }
    }

    protected override Task Visit(CancellationToken visit)
    {
        DebugPivran.Log(() => "GO TO GAME PLAY STATE");
        CountLineSafe = 0;
        PlayAudioHelper.PlayAudio(Scene.AudioSlide);
        ListenDuring(visit, this);
        OfferPen();
        return Guiding(visit);
    }

    void OfferPen()
    {
        Pen.SetFirstPoint(Markers[0].Position);
        Pen.PointTo(Markers.ElementAtOrDefault(1)?.Position);
    }

    float DistanceTo(ItemPointController marker) => Vector2.Distance(marker.Position, Pen.Owner.Position);

    void EventTrigger(ItemPointController marker)
    {
        DragIdleTimer.RestartAll();
        PlayAudioHelper.PlayAudio(Scene.AudioFireWork);
        marker.StateItemCorrect();
        DebugPivran.Log(() => "Correct");
        Scene.Fireworks.GetFirework(marker.Position);
    }

    void HandleDragStart()
    {
        if (PointCurrent is null && DistanceTo(Markers[0]) < StartReach) EventTrigger(Markers[0]);
    }

    void HandleOnDrag()
    {
        if (PointCurrent is null) return;

        // Touches count first, all along the move, or a quick finger would be taken for one that left the path.
        while (PointNext is { } touched && IsReached(touched)) EventTrigger(touched);
        Pen.PointTo(PointNext?.Position);
        if (IsNearReachedPoints) return;
        if (PointNext is null) Run(DoneLine);
        else if (IsOffPath(PointCurrent.Position, PointNext.Position))
            Run(ResetLineAfterWrongDragAsync, "HandleOnDragAsync canceled.", "HandleOnDragAsync exception: ");
    }

    void HandleDragEnd()
    {
        if (PointNext is not null) return;
        DebugPivran.Log(() => "gotoDONELINE");
        Run(DoneLine);
    }

    /// <summary>Only a move in the stroke's direction counts: the way into a sharp corner passes the marker behind it.</summary>
    bool IsReached(ItemPointController next) =>
        Vector2.Dot(Pen.Owner.Position - Pen.PreviousPosition, next.Position - PointCurrent!.Position) > 0
        && next.IsTouchedBy(Pen.PreviousPosition, Pen.Owner.Position);

    bool IsOffPath(Vector2 current, Vector2 next)
    {
        var way = next - current;
        var gone = Pen.Owner.Position - current;
        return gone.Length() > way.Length() || Vector2.Dot(Vector2.Normalize(way), Vector2.Normalize(gone)) < LeastAlignment;
    }

    async Task DoneLine(CancellationToken visit)
    {
        Pen.SetActiveItemHand(false);
        CountLineSafe = Pen.GetCountLine();
        if (Strokes.IsLastPart)
        {
            Scene.LetterController.FillColor();
            Pen.ClearAllLines();
            Raise(new StateChannel(StateName.Status.PlayFinish));
            return;
        }

        Strokes.NextPart();
        await PopMarkers(visit);
        OfferPen();
    }

    async Task ResetLineAfterWrongDragAsync(CancellationToken visit)
    {
        Pen.SetActiveItemHand(false);
        Pen.RemoveLinesFromIndex(CountLineSafe);
        await PopMarkers(visit);
        OfferPen();
    }

    Task PopMarkers(CancellationToken visit) =>
        Strokes.PopItemsSequentiallyAsync([Scene.AudioPop1, Scene.AudioPop2, Scene.AudioPop3], visit);

    Task Guiding(CancellationToken visit)
    {
        var path = Markers[Math.Max(0, Markers.FindLastIndex(marker => marker.IsMatch))..].ConvertAll(marker => marker.Position);
        return hint.Run(token => MoveObjectAlongPath(Scene.GuidingController.Owner, path, token), visit);
    }

    static async Task MoveObjectAlongPath(SceneObject hand, List<Vector2> path, CancellationToken cancel)
    {
        hand.Position = path[0];
        hand.SetActive(true);
        hand.Require<SkeletonGraphic>().Play("dragStart");
        var move = path.Count == 1 ? hand.MoveTo(path[0] - new Vector2(0, 0.2f), 1) : hand.MoveAlong(path[1..], 2);
        try
        {
            await DragIdleTimer.RestDuring(move.Eased(Ease.Linear).Await(cancel));
        }
        finally
        {
            hand.OrNull()?.SetActive(false);
        }
    }
}

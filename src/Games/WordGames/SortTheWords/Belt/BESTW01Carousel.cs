namespace Pivran.XQ5.BESTW01SortTheWords;

/// <summary>A marker that travels with the belt and keeps the place of a slot's cards.</summary>
public readonly record struct BESTW01Point(int Index, SceneObject Transform);

/// <summary>
/// The belt, which carries cards, their markers and its own slats to the left and round again. Of the cards that share a slot
/// only the first is seen; the others come round once it is sorted.
/// </summary>
public sealed class BESTW01Carousel : Component
{
    public const int Slots = 6;

    const float carouselSpeed = 1.5f, timeToReach = 0.35f, WayDuringReturn = carouselSpeed * timeToReach;

    [Scene] SceneObject pointStartCarousel, pointEndCarousel, pointStartConveyor, pointEndConveyor;

    List<BESTW01CardItem> cardItems = [];
    List<BESTW01Point> pointCardItems = [];
    List<SceneObject> conveyorItems = [];
    bool isCarouseling, isConveyoring;

    public IEnumerable<BESTW01CardItem> Unsorted => cardItems.Where(card => !card.IsDragged);

    public void InitData(List<BESTW01CardItem> cards, List<SceneObject> markers, List<SceneObject> slats)
    {
        cardItems = cards;
        pointCardItems = [.. markers.Select((marker, index) => new BESTW01Point(index % Slots, marker))];
        conveyorItems = slats;
        foreach (var (index, card) in cards.Index())
        {
            card.Owner.Position = MarkerOf(card).Position;
            card.Owner.SetActive(index < Slots);
        }

        // So far ahead of its card that a card on its way home meets its old place in the row.
        foreach (var marker in markers) marker.Position -= new Vector2(2 * WayDuringReturn, 0);
    }

    public void EnableMovingCarousel(bool isMoving) => isCarouseling = isMoving;

    public void EnableMovingConveyor(bool isMoving) => isConveyoring = isMoving;

    /// <summary>Flies the card to where its place in the row will be by then.</summary>
    public Task OnResetItemToCarousel(BESTW01CardItem card)
    {
        card.Home = MarkerOf(card).Position + new Vector2(WayDuringReturn, 0);
        return card.ReturnHome(timeToReach, DestroyToken, Ease.InOutCubic);
    }

    protected override void OnFrame()
    {
        // A card stays under the finger that rests on it, and keeps its place in the row.
        if (DragPiece.Held is BESTW01CardItem { WasCarried: false }) return;
        var step = carouselSpeed * Clock.Delta;
        if (isConveyoring) conveyorItems.ForEach(slat => Carry(slat, pointStartConveyor, pointEndConveyor, step));
        if (!isCarouseling) return;

        var way = step + EmptyWay();
        pointCardItems.ForEach(point => Carry(point.Transform, pointStartCarousel, pointEndCarousel, way));
        foreach (var card in cardItems.Where(card => card.IsOnBelt))
        {
            var hasComeRound = Carry(card.Owner, pointStartCarousel, pointEndCarousel, way);
            if (hasComeRound && cardItems[card.IndexPointCard].IsDragged) card.Owner.SetActive(true);
        }
    }

    SceneObject MarkerOf(BESTW01CardItem card) => pointCardItems.Find(point => point.Index == card.IndexPointCard).Transform;

    /// <summary>How far the next unseen card is from coming in, if no other is left: the child need not wait for it.</summary>
    float EmptyWay()
    {
        var unsorted = Unsorted.ToList();
        if (unsorted.Count == 0 || unsorted.Exists(card => card.Owner.ActiveSelf)) return 0;
        return unsorted.Min(card => card.Owner.Position.X) - pointEndCarousel.Position.X;
    }

    /// <summary>True when it has passed the end and begins again.</summary>
    static bool Carry(SceneObject rider, SceneObject start, SceneObject end, float way)
    {
        var x = rider.Position.X - way;
        var beyond = end.Position.X - x;
        rider.Position = rider.Position with { X = beyond >= 0 ? start.Position.X - beyond : x };
        return beyond >= 0;
    }
}

namespace Pivran.XQ5.BESTW01SortTheWords;

/// <summary>
/// The belt, which carries cards, their markers and its own slats to the right and round again. Of the cards that share a slot
/// only the first is seen; the others come round once it is sorted.
/// </summary>
public sealed class BESTW01Carousel : Component
{
    public const int Slots = 6;

    const float carouselSpeed = 1.5f, timeToReach = 0.35f, WayDuringReturn = carouselSpeed * timeToReach;

    [Scene] SceneObject pointStartCarousel, pointEndCarousel, pointStartConveyor, pointEndConveyor;

    List<BESTW01CardItem> cardItems = [];
    List<SceneObject> pointCards = [], conveyorItems = [];
    bool isCarouseling, isConveyoring;

    public IEnumerable<BESTW01CardItem> Unsorted => cardItems.Where(card => !card.IsDragged);

    public void InitData(List<BESTW01CardItem> cards, List<SceneObject> markers, List<SceneObject> slats)
    {
        cardItems = cards;
        pointCards = markers;
        conveyorItems = slats;
        foreach (var (index, card) in cards.Index())
        {
            card.Owner.Position = markers[card.IndexPointCard].Position;
            card.Owner.SetActive(index < Slots);
        }

        foreach (var marker in markers) marker.Position -= new Vector2(2 * WayDuringReturn, 0);
    }

    public void EnableMovingCarousel(bool isMoving) => isCarouseling = isMoving;

    public void EnableMovingConveyor(bool isMoving) => isConveyoring = isMoving;

    /// <summary>Flies the card to where its marker will be by then.</summary>
    public Task OnResetItemToCarousel(BESTW01CardItem card)
    {
        card.Home = pointCards[card.IndexPointCard].Position + new Vector2(WayDuringReturn, 0);
        return card.ReturnHome(timeToReach, DestroyToken, Ease.InOutCubic);
    }

    protected override void OnFrame()
    {
        if (isConveyoring) conveyorItems.ForEach(slat => Carry(slat, pointStartConveyor, pointEndConveyor));
        if (!isCarouseling) return;

        pointCards.ForEach(marker => Carry(marker, pointStartCarousel, pointEndCarousel));
        foreach (var card in cardItems.Where(card => card.IsOnBelt))
        {
            var hasComeRound = Carry(card.Owner, pointStartCarousel, pointEndCarousel);
            if (hasComeRound && cardItems[card.IndexPointCard].IsDragged) card.Owner.SetActive(true);
        }
    }

    /// <summary>True when it has passed the end and begins again.</summary>
    static bool Carry(SceneObject rider, SceneObject start, SceneObject end)
    {
        var x = rider.Position.X + carouselSpeed * Clock.Delta;
        var beyond = x - end.Position.X;
        rider.Position = rider.Position with { X = beyond >= 0 ? start.Position.X + beyond : x };
        return beyond >= 0;
    }
}

namespace Pivran.PivranGo.BERVS02JumbledPages;

public sealed record BERVS02JPGamePlayStateObjectDependency(
    BERVS02JPGuidingConfig GuidingConfig, List<BERVS02JPCardItem> ListCardItem, List<BERVS02JPCardShadow> ListCardShadow,
    BERVS02JPGuiding Guiding);

/// <summary>Waits for the child, with the hand armed. After the fourth wrong drop in a row it places the pages itself.</summary>
public sealed class BERVS02JPGamePlayState : GameState<BERVS02JPGamePlayStateObjectDependency, BERVS02JPGamePlayStateData>
{
    const int WrongDropsUntilSolved = 4;

    IEnumerable<BERVS02JPCardShadow> FreeSlots => Scene.ListCardShadow.Dealt().Where(slot => !slot.IsUsed);

    protected override async Task Visit(BERVS02JPGamePlayStateData play, CancellationToken visit)
    {
        if (play.CurrentDragCorrcet == play.MaxItemPage)
        {
            BERVS02JPHandleData.TriggerFinishState(BERVS02JPState.EndGame);
        }
        else if (play.CurrentDragWrong == WrongDropsUntilSolved)
        {
            await PlaceTheRest(visit);
            BERVS02JPHandleData.TriggerFinishState(BERVS02JPState.EndGame);
        }
        else
        {
            BERVS02JPHandleData.EnableListCard(Scene.ListCardItem, true);
            var slot = FreeSlots.First();
            await Scene.Guiding.StartGuiding(CardOf(slot).Owner, slot.Owner, Scene.GuidingConfig, !play.IsGuidingWrong, visit);
        }
    }

    BERVS02JPCardItem CardOf(BERVS02JPCardShadow slot) =>
        Scene.ListCardItem.Dealt().First(card => !card.IsSelected && card.Matches(slot));

    async Task PlaceTheRest(CancellationToken visit)
    {
        await Wait.Milliseconds(1000, visit);
        foreach (var slot in FreeSlots)
        {
            var card = CardOf(slot);
            card.IsChosen = card.IsSelected = true;
            card.Owner.MoveToFront();
            await card.Glide(slot.Owner.Position, seconds: 1).Await(visit);
            await Wait.Milliseconds(200, visit);
        }

        await Wait.Milliseconds(500, visit);
    }
}

using Pivran.Game.Helper;

namespace Pivran.PivranGo.BERVS02JumbledPages;

public sealed record BERVS02JPDragResultStateObjectDependency(
    BERVS02JPDragConfig DragConfig, List<BERVS02JPCardItem> ListCardItem);

/// <summary>The card settles on the slot. There it gets its tick, or shakes and goes home.</summary>
public sealed class BERVS02JPDragResultState : GameState<BERVS02JPDragResultStateObjectDependency, BERVS02JPDragResultStateEventData>
{
    BERVS02JPDragConfig Config => Scene.DragConfig;

    protected override async Task Visit(BERVS02JPDragResultStateEventData data, CancellationToken visit)
    {
        var (card, slot, origin) = data;
        BERVS02JPHandleData.EnableListCard(Scene.ListCardItem, false);
        SoundManager.Instance.StopFxOneShot();
        var isRight = card.Matches(slot);
        card.IsSelected = slot.IsUsed = isRight;
        await card.Glide(slot.Owner.Position, seconds: 0.3f).Await(visit);
        await (isRight ? Accept(card, visit) : Refuse(card, origin, visit));
        BERVS02JPHandleData.TriggerFinishState(isRight ? BERVS02JPState.DragCorrect : BERVS02JPState.DragWrong);
    }

    async Task Accept(BERVS02JPCardItem card, CancellationToken visit)
    {
        card.Owner.MoveToBack();
        card.EnableIconCheck(true);
        await Wait.Milliseconds(200, visit);
        PlayAudioHelper.PlayAudio(Config.SfxCorrect);
        await Wait.Milliseconds(5 * Config.MiliscecondDelay, visit);
    }

    async Task Refuse(BERVS02JPCardItem card, Vector2 originPosition, CancellationToken visit)
    {
        await Wait.Milliseconds(Config.MiliscecondDelay, visit);
        card.PlayEffectWrong();
        PlayAudioHelper.PlayAudio(Config.SfxWrong);
        await Wait.Milliseconds(1000, visit);
        await card.Glide(originPosition, seconds: 0.5f).Await(visit);
        card.Owner.MoveToBack();
        await Wait.Milliseconds(Config.MiliscecondDelay, visit);
    }
}

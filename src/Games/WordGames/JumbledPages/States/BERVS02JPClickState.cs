using Pivran.Game.Helper;

namespace Pivran.PivranGo.BERVS02JumbledPages;

public sealed record BERVS02JPClickStateObjectDependency(
    AudioClip SfxPaper, List<BERVS02JPCardItem> ListCardItem, BaseButton ButtonNextGame, Image BlurMask,
    BaseButton BlurMaskButon, SceneObject PointCenterScale);

/// <summary>
/// Enlarges a tapped page and reads it. The enlarged page lets touches through to the dark backdrop, so that a tap anywhere
/// enters this state again and closes it. The next button comes here too.
/// </summary>
public sealed class BERVS02JPClickState : GameState<BERVS02JPClickStateObjectDependency, BERVS02JPClickStateData>
{
    const float Duration = 0.5f, ZoomScale = 3, Darkness = 0.75f;

    BERVS02JPCardItem zoomed;

    protected override async Task Visit(BERVS02JPClickStateData data, CancellationToken visit)
    {
        var tapped = data.EventData.CurrentObjet;
        if (tapped == Scene.ButtonNextGame.Owner)
        {
            Scene.ButtonNextGame.Enable(false);
            BERVS02JPHandleData.TriggerFinishState(BERVS02JPState.FinishGame);
            return;
        }

        SoundManager.Instance.StopFxOneShot();
        if (tapped.Get<BERVS02JPCardItem>() is { } card) await Read(card, visit);
        await Close(visit);
        BERVS02JPHandleData.TriggerFinishState(BERVS02JPState.PlayGame);
    }

    async Task Read(BERVS02JPCardItem card, CancellationToken visit)
    {
        zoomed = card;
        BERVS02JPHandleData.EnableListCard(Scene.ListCardItem, false);
        Scene.BlurMask.Owner.SetActive(true);
        Scene.BlurMask.Owner.MoveToFront();
        card.Owner.MoveToFront();
        FadeBackdrop(Darkness);
        PlayAudioHelper.PlayAudio(Scene.SfxPaper);
        await card.Glide(Scene.PointCenterScale.Position, Duration, ZoomScale).Await(visit);
        await Wait.Milliseconds(500, visit);

        Scene.BlurMaskButon.Enable(true);
        await PlayAudioHelper.PlayAudio(card.DataCard.Audio, visit);
    }

    async Task Close(CancellationToken visit)
    {
        FadeBackdrop(0);
        await zoomed.Glide(zoomed.Home, Duration).Await(visit);
        Scene.BlurMask.Owner.SetActive(false);
        zoomed.Owner.MoveToBack();
    }

    void FadeBackdrop(float alpha)
    {
        Scene.BlurMaskButon.Enable(false);
        Scene.BlurMask.KillTweens();
        Scene.BlurMask.FadeTo(alpha, Duration).Eased(Ease.Linear);
    }
}

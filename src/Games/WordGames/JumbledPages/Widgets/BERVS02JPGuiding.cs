namespace Pivran.PivranGo.BERVS02JumbledPages;

/// <summary>The hand that carries a copy of a page to its slot, again and again.</summary>
public sealed class BERVS02JPGuiding : Component
{
    const float GhostAlpha = 0.5f, CarrySeconds = 1;

    [Scene] PictureHand hand;

    DragIdleTimer? idle;

    /// <summary>Goes on until the token fires, and then vanishes at once.</summary>
    public async Task StartGuiding(
        SceneObject card, SceneObject slot, BERVS02JPGuidingConfig config, bool isDelay, CancellationToken cancel)
    {
        try
        {
            idle ??= new(config.SecondWaitStartGuiding);
            if (isDelay) await idle.Due(cancel);
            while (true)
            {
                await Demonstrate(card, slot, config.TimeDelay, cancel);
                await Wait.Seconds(config.SecondWaitStartGuiding / 2, cancel);
            }
        }
        finally
        {
            hand.OrNull()?.Hide();
        }
    }

    async Task Demonstrate(SceneObject card, SceneObject slot, float pause, CancellationToken cancel)
    {
        var ghost = Ghost.Of(card, behind: hand.Owner);
        var veil = ghost.Require<CanvasGroup>();
        veil.Alpha = 0;
        try
        {
            hand.PointAt(card.Position);
            veil.FadeTo(GhostAlpha, pause).Eased(Ease.Linear);
            await hand.FadeTo(1, pause).Await(cancel);
            hand.Press(true);
            await hand.Drag(ghost, slot.Position, CarrySeconds, Ease.Linear).Await(cancel);
            await Wait.Seconds(pause, cancel);
            hand.Press(false);
            await Wait.Seconds(pause, cancel);
            veil.FadeTo(0, pause).Eased(Ease.Linear);
            await hand.FadeTo(0, pause).Await(cancel);
        }
        finally
        {
            ghost.Destroy();
        }
    }
}

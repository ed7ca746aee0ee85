namespace Pivran.Game.BEGV05Card;

public sealed class BEGV05GuidingHand : Component
{
    [Scene] PictureHand hand;

    public async Task Tap(SceneObject card, BEGV05TimingConfig timing, CancellationToken cancel)
    {
        hand.PointAt(card.Position);
        hand.FadeTo(1, timing.delayForActions);
        await Wait.Seconds(timing.delayForStates, cancel);
        hand.Press(true);
        await Wait.Seconds(timing.delayForStates, cancel);
        hand.FadeTo(0, timing.delayForStates);
    }

    public void Leave(BEGV05TimingConfig timing)
    {
        hand.FadeTo(0, timing.delayForStates);
        hand.Press(false);
    }
}

[Requires(typeof(CanvasGroup))]
public sealed class LogoGameController : Component
{
    public void FadeOut(float duration) =>
        Owner.Require<CanvasGroup>().FadeTo(0, duration).Eased(Ease.Linear).OnComplete(() => Owner.SetActive(false));
}

using Pivran.Game.Helper;

namespace Pivran.Game.BEGV05Card;

public sealed record BEGV05ClickingStateObjectDependency(BEGV05TimingConfig TimingConfig, AudioClip SetSfx);

public sealed record CardPair(BEGV05Card First, BEGV05Card Second)
{
    public bool IsMatch => First.Owner.Name == Second.Owner.Name;
}

/// <summary>Turns the tapped card over and speaks its word. Every second card makes a pair.</summary>
public sealed class BEGV05ClickingState : GameState<BEGV05ClickingStateObjectDependency, BEGV05Card>
{
    BEGV05Card? clickedCardBefore;

    protected override Task Visit(BEGV05Card card, CancellationToken visit)
    {
        SoundManager.Instance.StopFxAndOneShot();
        card.Flip(Scene.TimingConfig.delayForActions);
        PlayAudioHelper.PlayAudio(Scene.SetSfx);
        PlayAudioHelper.PlayAudio(card.AudioContent, isShareAudioSource: true);

        var pair = clickedCardBefore is null ? null : new CardPair(clickedCardBefore, card);
        clickedCardBefore = pair is null ? card : null;
        Raise(new BEGV05GameEvent(pair is null ? GameEvent.ClickingDone : GameEvent.MatchingDone, pair));
        return Task.CompletedTask;
    }
}

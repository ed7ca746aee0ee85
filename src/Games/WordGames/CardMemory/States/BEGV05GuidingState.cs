using Pivran.Game.Helper;

namespace Pivran.Game.BEGV05Card;

public sealed record BEGV05GuidingStateObjectDependency(
    BEGV05GuidingHand GuidingHand, BEGV05TimingConfig TimingConfig, AudioClip GuideVoice, ListCardController ListCard);

/// <summary>Hand and voice ask for a tap, until one comes.</summary>
public sealed class BEGV05GuidingState : GameState<BEGV05GuidingStateObjectDependency, BEGV05Card>
{
    public override void OnExit()
    {
        Scene.ListCard.EnableCards(false);
        Scene.GuidingHand.Leave(Scene.TimingConfig);
        base.OnExit();
    }

    protected override async Task Visit(BEGV05Card data, CancellationToken visit)
    {
        Scene.ListCard.EnableCards(true);
        Run(RepeatVoice);
        while (true)
        {
            await Scene.GuidingHand.Tap(data.Owner, Scene.TimingConfig, visit);
            await Wait.Seconds(Scene.TimingConfig.delayForNextGuiding, visit);
        }
    }

    async Task RepeatVoice(CancellationToken visit)
    {
        PlayAudioHelper.PlayAudio(Scene.GuideVoice);
        while (true)
        {
            await Wait.Seconds(Scene.TimingConfig.delayForReGuiding, visit);
            await PlayAudioHelper.PlayAudio(Scene.GuideVoice, visit);
        }
    }
}

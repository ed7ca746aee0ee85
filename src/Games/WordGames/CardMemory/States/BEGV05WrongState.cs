using Pivran.Game.Helper;

namespace Pivran.Game.BEGV05Card;

public sealed record BEGV05WrongStateObjectDependency(BEGV05TimingConfig TimingConfig, AudioClip FlipSfx);

/// <summary>Turns two cards that differ face down again.</summary>
public sealed class BEGV05WrongState : GameState<BEGV05WrongStateObjectDependency, CardPair>
{
    protected override async Task Visit(CardPair data, CancellationToken visit)
    {
        var (first, second) = data;
        var timing = Scene.TimingConfig;
        await Wait.Seconds(timing.delayForStates, visit);
        first.Flip(timing.delayForActions);
        second.Flip(timing.delayForActions);
        PlayAudioHelper.PlayAudio(Scene.FlipSfx);
        await Wait.Seconds(timing.delayForActions, visit);
        Raise(new BEGV05GameEvent(GameEvent.ChooseWrongDone));
    }
}

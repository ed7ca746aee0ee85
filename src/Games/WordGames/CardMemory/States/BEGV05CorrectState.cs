using Pivran.Game.Helper;

namespace Pivran.Game.BEGV05Card;

public sealed record BEGV05CorrectStateObjectDependency(BEGV05TimingConfig TimingConfig, AudioClip CorrectSfx, int AnimationSeed);

/// <summary>A found pair stays face up, under fireworks.</summary>
public sealed class BEGV05CorrectState : GameState<BEGV05CorrectStateObjectDependency, CardPair>
{
    protected override async Task Visit(CardPair data, CancellationToken visit)
    {
        var (first, second) = data;
        var firework = $"Phao hoa {Scene.AnimationSeed + 1}";
        await Wait.Seconds(Scene.TimingConfig.delayForStates, visit);
        PlayAudioHelper.PlayAudio(Scene.CorrectSfx);
        await Task.WhenAll(first.PlayFirework(firework, visit), second.PlayFirework(firework, visit));
        Raise(new BEGV05GameEvent(GameEvent.ChooseCorrectDone));
    }
}

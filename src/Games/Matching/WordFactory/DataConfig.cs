namespace Pivran.Game.WordFactory;

[Scene] public sealed record DataConfig(Audio Audio);

[Scene]
public sealed record Audio(
    AudioClip AudioBackground, AudioClip SfxNameGame, AudioClip SfxPop, AudioClip SfxDrag, AudioClip SfxCorrect,
    AudioClip SfxPull, AudioClip SfxMechineLeftRun, AudioClip SfxMechineRightRun, AudioClip SfxBoom);

namespace Pivran.Game.FireFighter;

[Scene] public sealed record DataConfig(Audio Audio);

[Scene]
public sealed record Audio(
    AudioClip BgrMusic, AudioClip SfxNameGame, AudioClip SfxStartWaterSpray, AudioClip SfxWaterSpray, AudioClip SfxEndWaterSpray,
    AudioClip SfxRun, AudioClip SfxCTA, AudioClip SfxFire, AudioClip SfxPullOutFire, AudioClip SfxJump);

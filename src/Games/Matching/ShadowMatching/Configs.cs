/*
 * Groups the clips and tuning values of shadow matching.
 */
namespace Pivran.Game.ShadowMatching;

[Scene] public sealed record DataConfig(Audio Audio, GamePlayConfig GamePlayConfig);

[Scene]
public sealed record Audio(
    AudioClip BackgroundAudioClip, AudioClip SfxTap1AudioClip, AudioClip SfxTap2AudioClip, AudioClip SfxRightAudioClip,
    AudioClip SfxWrong1AudioClip, AudioClip SfxWrong2AudioClip);

/// <summary>
/// TimeGuiding sets the idle timer, while AmountWrongCountMax wrong drops also bring the hint.
/// </summary>
[Scene] public sealed record GamePlayConfig(float TimeGuiding, int AmountWrongCountMax, float DurationFade);

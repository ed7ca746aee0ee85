namespace Pivran.Game.IconFilling;

[Scene]
public sealed record DataConfig(Audio Audio, Color ColorOriginalContent, Color ColorReadContent, GamePlayConfig GamePlayConfig);

[Scene]
public sealed record Audio(
    AudioClip CtaAudioClip, AudioClip SfxSlideAudioClip, AudioClip SfxDragAudioClip, AudioClip SfxRightAudioClip,
    AudioClip SfxWrongAudioClip, AudioClip SfxDoneAudioClip);

/// <param name="SpeedWrong">Of a picture that flies back, in canvas units a second.</param>
[Scene]
public sealed record GamePlayConfig(
    float TimeGuiding, int AmountWrongCountMax, float DurationShake, float SpeedWrong, float DurationFade,
    float DurationMoveGuilding);

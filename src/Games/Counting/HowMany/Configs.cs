namespace Pivran.Game.HowMany;

/// <summary>All delays are milliseconds.</summary>
[Scene]
public sealed record ConfigDataState(
    InitConfig InitConfig, IntroConfig IntroConfig, GamePlayConfig GamePlayConfig, ResultAnswerConfig ResultAnswerConfig,
    NextTurnConfig NextTurnConfig);

[Scene] public sealed record InitConfig(AudioClip AudioBackground, int Delay500, AudioClip SfxPopup, int Delay200);

[Scene] public sealed record IntroConfig(AudioClip AudioHowMany, AudioClip AudioAreThere, AudioClip SfxSlide, int Delay200);

[Scene] public sealed record GamePlayConfig(AudioClip AudioHowMany, AudioClip AudioAreThere);

[Scene]
public sealed record ResultAnswerConfig(
    AudioClip SfxWrong, AudioClip SfxCorrect, Sprite ShadowWrong, Sprite ForeGroundWrong, Sprite ShadowCorrect,
    Sprite ForeGroundCorrect, int Delay200);

[Scene] public sealed record NextTurnConfig(int Delay200, int Delay500, AudioClip SfxSlide);

/// <param name="ListAudioNumber">The spoken numbers, from one upwards.</param>
[Scene] public sealed record ConfigAudioNumber(List<AudioClip> ListAudioNumber);

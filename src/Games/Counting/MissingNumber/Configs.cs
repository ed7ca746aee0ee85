namespace Pivran.Game.NumberChallenge;

[Scene]
public sealed record ConfigDataState(
    InitConfig InitConfig, IntroConfig IntroConfig, GamePlayConfig GamePlayConfig, ResultDragConfig ResultDragConfig,
    EndGameConfig EndGameConfig);

[Scene] public sealed record InitConfig(AudioClip AudioBackground);

/// <param name="Delay200">Milliseconds after each block has appeared.</param>
[Scene] public sealed record IntroConfig(AudioClip AudioCTA, AudioClip SfxSlide, AudioClip SfxPopUp, int Delay200);

[Scene] public sealed record GamePlayConfig(AudioClip SfxTap);

/// <param name="Delay1000">Milliseconds for which the whole row is shown.</param>
[Scene] public sealed record ResultDragConfig(AudioClip SfxCorrect, AudioClip SfxWrong, int Delay1000);

[Scene] public sealed record EndGameConfig(AudioClip SfxYeah);

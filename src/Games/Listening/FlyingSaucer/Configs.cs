namespace Pivran.Game.DAVIdovizev;

/// <summary>The delays are milliseconds; the states wait for multiples and fractions of them.</summary>
[Scene]
public sealed record ConfigState(
    InitConfig InitConfig, IntroConfig IntroConfig, PreGamePlayConfig PreGamePlayConfig, GamePlayConfig GamePlayConfig,
    NextTurnConfig NextTurnConfig, EndGameConfig EndGameConfig);

[Scene] public sealed record InitConfig(AudioClip AudioBackground, AudioClip AudioGameName, int Delay1000);

[Scene] public sealed record IntroConfig(int Delay500, AudioClip SfxAppear, AudioClip AudioIntro, AudioClip SfxLight);

[Scene] public sealed record PreGamePlayConfig(AudioClip SfxShowText, int Delay250);

[Scene]
public sealed record GamePlayConfig(
    int Delay500, AudioClip SfxCorrect, AudioClip SfxWrong, AudioClip AudioTapOn, Color ColorWrong, Color ColorCorrect);

[Scene] public sealed record NextTurnConfig(AudioClip AudioGoodBye, int Delay250);

[Scene] public sealed record EndGameConfig(AudioClip SfxFly, int Delay500);

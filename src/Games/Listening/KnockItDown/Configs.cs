namespace Pivran.Game.BuildingDemolition;

[Scene]
public sealed record ConfigState(
    InitConfig InitConfig, IntroConfig IntroConfig, PreGameplayConfig PreGameplayConfig, GameplayConfig GameplayConfig,
    NextTurnConfig NextTurnConfig);

[Scene] public sealed record InitConfig(AudioClip AudioLogoGame, AudioClip AudioBackground);

[Scene] public sealed record IntroConfig(AudioClip AudioIntro, int Delay1000);

[Scene] public sealed record PreGameplayConfig(AudioClip AudioTapOn);

/// <param name="SfxVangTa">The swing of the hammer and the blow that follows.</param>
[Scene]
public sealed record GameplayConfig(
    AudioClip SfxCorrect, AudioClip SfxWrong, AudioClip SfxCrack, AudioClip AudioTapOn, AudioClip SfxVangTa, int Delay1000);

[Scene] public sealed record NextTurnConfig(AudioClip SfxSmashWall, AudioClip SfxCollapsed, AudioClip SfxYeah, int Delay1000);

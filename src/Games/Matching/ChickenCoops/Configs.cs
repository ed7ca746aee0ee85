namespace Pivran.Game.RurazirAzEdor;

[Scene]
public sealed record ConfigDataState(
    PotholeItemConfig PotholeItemConfig, IntroConfig IntroConfig, GamePlayConfig GamePlayConfig, GuidingConfig GuidingConfig,
    EndGameConfig EndGameConfig);

/// <summary>The hens as they sit in their nests.</summary>
[Scene] public sealed record PotholeItemConfig(Sprite ImageChickenOrange, Sprite ImageChickenBrown, Sprite ImageChickenRed);

[Scene]
public sealed record IntroConfig(
    AudioClip AudioBackgroundIntro, AudioClip AudioBackgroundInGame, AudioClip AudioZurBreath, AudioClip SfxRun);

/// <param name="MaxWrong">What Zur says at every wrong drop.</param>
[Scene]
public sealed record GamePlayConfig(
    AudioClip AudioWrong, AudioClip AudioCorrect, AudioClip SfxDrag, AudioClip ZurCorrect, AudioClip MaxWrong,
    AudioClip ZurCelebration);

/// <param name="SpeedGuiding">Of the hand, in world units a second.</param>
[Scene]
public sealed record GuidingConfig(
    AudioClip AudioCTA, Sprite ChickenOrange, Sprite ChickenRed, Sprite ChickenBrown, int SpeedGuiding);

[Scene] public sealed record EndGameConfig(AudioClip SfxYay);

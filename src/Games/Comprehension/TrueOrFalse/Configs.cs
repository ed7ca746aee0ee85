namespace Pivran.Game.LetMakeFirework;

/// <summary>All delays are milliseconds.</summary>
[Scene]
public sealed record ConfigState(
    InitConfig InitConfig, IntroConfig IntroConfig, GamePlayConfig GamePlayConfig, NextTurnConfig NextTurnConfig);

/// <param name="SfxPopups">One for each piece of the title but the last.</param>
[Scene]
public sealed record InitConfig(
    AudioClip AudioBackground, AudioClip SfxSlide, List<AudioClip> SfxPopups, AudioClip SfxFirework, AudioClip AudioGameName,
    int Delay500);

/// <param name="Delay1000">The instruction is given seven times this long.</param>
[Scene]
public sealed record IntroConfig(
    AudioClip AudioIntro, int Delay1000, List<AudioClip> SfxPopups, AudioClip SfxSlide, AudioClip AudioIsTrueOrFalse);

[Scene] public sealed record GamePlayConfig(AudioClip SfxDrop, AudioClip SfxCorrect, AudioClip SfxWrong, AudioClip SfxBoom);

/// <param name="SfxFirework">The show between two turns lasts as long as this.</param>
[Scene] public sealed record NextTurnConfig(AudioClip SfxFirework);

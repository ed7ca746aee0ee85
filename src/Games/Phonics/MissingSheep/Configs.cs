namespace Pivran.Game.RadoriruZeder;

[Scene]
public sealed record ConfigState(
    InitConfig InitConfig, IntroConfig IntroConfig, NextTurnConfig NextTurnConfig, GamePlayConfig GamePlayConfig,
    ReviewConfig ReviewConfig);

[Scene] public sealed record InitConfig(AudioClip AudioBackground);

/// <param name="Delay500">Milliseconds; play begins four times as long after the question.</param>
[Scene]
public sealed record IntroConfig(
    AudioClip SfxBoardIn, int Delay500, AudioClip SfxSheepWalk, AudioClip SfxSheepBleat, AudioClip SfxSlide);

[Scene]
public sealed record GamePlayConfig(
    AudioClip SfxTap, AudioClip SfxWrong, AudioClip SfxCorrect, AudioClip SfxSheepBleat, AudioClip SfxWhee,
    AudioClip SfxSheepRun);

/// <param name="Delay500">Milliseconds between the steps that clear the pasture.</param>
[Scene] public sealed record NextTurnConfig(int Delay500);

[Scene] public sealed record ReviewConfig(AudioClip AudioMergeText);

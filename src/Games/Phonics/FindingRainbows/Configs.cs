namespace Pivran.Game.FindingRainbows;

[Scene]
public sealed record ConfigState(
    InitConfig InitConfig, IntroConfig IntroConfig, GamePlayConfig GamePlayConfig, ReviewConfig ReviewConfig);

[Scene] public sealed record InitConfig(AudioClip AudioBackground, AudioClip AudioGuiding);

/// <param name="Delay200">Milliseconds between the clouds as they fly in.</param>
[Scene] public sealed record IntroConfig(AudioClip SfxWind, AudioClip SfxPop, int Delay200);

/// <param name="Delay500">Milliseconds, of which a right answer takes three times and a storm five.</param>
[Scene]
public sealed record GamePlayConfig(
    AudioClip SfxYeah, AudioClip SfxScary, AudioClip SfxCorrect, AudioClip SfxThunder, int Delay500);

/// <param name="Delay500">Milliseconds, of which the review's pauses are multiples.</param>
[Scene] public sealed record ReviewConfig(AudioClip SfxRainbows, AudioClip SfxWow, int Delay500);

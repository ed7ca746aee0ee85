namespace Pivran.Game.FunQuizzesSortingTwo;

[Scene]
public sealed record ConfigState(
    InitConfig InitConfig, IntroConfig IntroConfig, GamePlayConfig GamePlayConfig, NextTurnConfig NextTurnConfig);

/// <param name="Delay500">Milliseconds, of which the set-up of a turn waits half.</param>
[Scene] public sealed record InitConfig(AudioClip AudioBackground, int Delay500);

/// <param name="ListSfxPop">One for each picture, in the order in which they pop up.</param>
[Scene] public sealed record IntroConfig(List<AudioClip> ListSfxPop);

[Scene] public sealed record GamePlayConfig(AudioClip SfxTap, AudioClip SfxCorrect, AudioClip SfxWrong);

/// <param name="Delay1000">Milliseconds before the next turn, and before the end.</param>
[Scene] public sealed record NextTurnConfig(int Delay1000);

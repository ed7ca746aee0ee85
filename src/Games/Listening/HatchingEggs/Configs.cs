namespace Pivran.Game.HatchingEggs;

/// <summary>All delays are milliseconds.</summary>
[Scene]
public sealed record ConfigDataState(
    InitConfig InitConfig, IntroConfig IntroConfig, GameplayConfig GameplayConfig, MotherHenConfig MotherHenConfig,
    NextTurnConfig NextTurnConfig, EndGameConfig EndGameConfig);

[Scene] public sealed record InitConfig(AudioClip AudioBackground, AudioClip AudioCTA, int Delay1500, int Delay1000);

[Scene] public sealed record IntroConfig(AudioClip SfxBoardIn, int Delay200);

/// <param name="Delay1000">After an egg begins to hatch; longer than the hatching.</param>
[Scene] public sealed record GameplayConfig(AudioClip SfxCorrect, AudioClip SfxWrong, AudioClip SfxEggHatch, int Delay1000);

/// <summary>The names of the hens' movements.</summary>
[Scene] public sealed record MotherHenConfig(string ChooseCorrect, string ChooseWrong, string Run, string Idle);

[Scene] public sealed record NextTurnConfig(AudioClip SfxTransition, int Delay1000);

[Scene] public sealed record EndGameConfig(AudioClip AudioEndGame, AudioClip SfxChicken);

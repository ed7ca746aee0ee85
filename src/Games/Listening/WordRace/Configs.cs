namespace Pivran.Game.DizeduvOzaruvazUvur;

[Scene]
public sealed record ConfigDataState(
    InitConfig InitConfig, IntroConfig IntroConfig, PreGameplayConfig PreGameplayConfig, GameplayConfig GamePlayConfig,
    NextTurnConfig NextTurnConfig, AnimPip AnimPip, AnimCharacter AnimCharacter, AnimSignalLight AnimSignalLight);

/// <param name="AudioCTA">The call to pick a runner.</param>
[Scene] public sealed record InitConfig(AudioClip AudioBackground, AudioClip AudioCTA, AudioClip AudioChoose);

/// <param name="AudioCTAChoose">Said while the runners line up.</param>
[Scene] public sealed record IntroConfig(AudioClip AudioInGame, AudioClip AudioCTAChoose, AudioClip SfxLamp);

/// <param name="AudioCTATap">Said before each word.</param>
[Scene] public sealed record PreGameplayConfig(AudioClip AudioCTATap);

[Scene] public sealed record GameplayConfig(AudioClip SfxClick, AudioClip SfxWrong, AudioClip SfxCorrect);

[Scene] public sealed record NextTurnConfig(AudioClip SfxYeah);

[Scene] public sealed record AnimPip(string Idle, string Flutter);

[Scene]
public sealed record AnimCharacter(
    string Idle, string Normal, string Sad, string Stop, string Accelerate, string Start, string AccelerateToFinish);

[Scene] public sealed record AnimSignalLight(string Appear, string Gray, string Countdown, string Green, string Disappear);

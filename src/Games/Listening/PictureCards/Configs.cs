namespace Pivran.Game.ZerizOroRido;

[Scene]
public sealed record ConfigDataState(
    InitConfig InitConfig, IntroConfig IntroConfig, GamePlayConfig GamePlayConfig, AnimZurConfig AnimZurConfig,
    NextTurnConfig NextTurnConfig);

/// <param name="Delay500">Milliseconds before the book shows.</param>
/// <param name="Delay650">Milliseconds that Zur has for jumping in.</param>
[Scene]
public sealed record InitConfig(
    AudioClip AudioBackground, AudioClip AudioGameName, int Delay500, int Delay650, AudioClip SfxJumpIn);

/// <param name="SfxTapOn">What is said before the word.</param>
[Scene] public sealed record IntroConfig(AudioClip SfxPopup, AudioClip SfxTapOn);

[Scene] public sealed record GamePlayConfig(AudioClip SfxCorrect, AudioClip SfxWrong, AudioClip SfxTapOn);

/// <summary>The names of Zur's movements.</summary>
[Scene] public sealed record AnimZurConfig(string Idle, string Correct, string Wrong);

[Scene] public sealed record NextTurnConfig(AudioClip SfxSlide);

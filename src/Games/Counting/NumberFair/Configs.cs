namespace Pivran.Game.ZorezudOvozove;

/// <summary>The numbers from one upwards, written and spoken.</summary>
[Scene] public sealed record ConfigResourceGame(List<StringNumber> ListNumber, List<AudioNumber> ListAudioNumber);

[Scene] public sealed record StringNumber(string Number);

[Scene] public sealed record AudioNumber(AudioClip Audio);

[Scene] public sealed record ConfigState(InitConfig InitConfig, IntroConfig IntroConfig, GamePlayConfig GamePlayConfig);

/// <param name="Delay500">Milliseconds for which the grid's layout stays on.</param>
[Scene] public sealed record InitConfig(AudioClip AudioBackground, int Delay500);

/// <param name="CTA">The call to action: the voice that says what to do.</param>
[Scene] public sealed record IntroConfig(AudioClip SfxSlide, AudioClip SfxPop, AudioClip CTA);

[Scene]
public sealed record GamePlayConfig(
    Color ColorWrong, Color ColorCorrect, AudioClip SfxCorrect, AudioClip SfxWrong, AudioClip SfxClick);

namespace Pivran.Game.VADiz;

[Scene]
public sealed record ConfigState(
    InitConfig InitConfig, IntroConfig IntroConfig, GamePlayConfig GamePlayConfig, ReviewConfig ReviewConfig);

[Scene] public sealed record InitConfig(AudioClip AudioBackground, AudioClip AudioGameName);

/// <param name="Delay500">Milliseconds; the introduction waits for multiples and fractions of it.</param>
/// <param name="AudioCTAOne">Asks for a tap on the television.</param>
[Scene] public sealed record IntroConfig(int Delay500, AudioClip AudioCTAOne, AudioClip SfxPop, AudioClip SfxTransfomBoss);

/// <param name="Delay500">Milliseconds; a verdict stays for twice as long.</param>
/// <param name="AudioCTATwo">What is said before the word.</param>
[Scene]
public sealed record GamePlayConfig(
    int Delay500, AudioClip SfxCorrect, AudioClip SfxWrong, AudioClip AudioCTATwo, Color ColorWrong, Color ColorCorrect);

/// <param name="Delay1000">Milliseconds; the review waits for it and for fractions of it.</param>
[Scene] public sealed record ReviewConfig(int Delay1000, AudioClip SfxCombineWord);

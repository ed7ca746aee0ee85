namespace Pivran.Game.FunQuizzesTwo;

/// <summary>The numbers from zero upwards, written and spoken.</summary>
[Scene] public sealed record SoundNumberConfig(List<Number> ListNumber);

[Scene] public sealed record Number(string Name, AudioClip? Audio);

[Scene] public sealed record DataConfig(AudioConfig Audio);

[Scene]
public sealed record AudioConfig(
    AudioClip AudioBackground, AudioClip SfxSlideAudioClip, AudioClip SfxDrag, AudioClip SfxWrong, AudioClip SfxCorrect,
    AudioClip SfxPop);

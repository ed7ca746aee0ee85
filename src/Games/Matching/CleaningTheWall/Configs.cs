namespace Pivran.Game.CleaningTheWall;

[Scene] public sealed record DataConfig(AudioClipConfig AudioClipConfig);

[Scene]
public sealed record AudioClipConfig(
    AudioClip AudioBackground, AudioClip SfxGameName, AudioClip SfxIntro, AudioClip SfxCTADragOnTheStain, AudioClip SfxSprayWater,
    AudioClip SfxAppearWord, AudioClip SfxSlide, AudioClip SfxCTAWhichOneIs, AudioClip SfxCTATapOn, AudioClip SfxCorrect,
    AudioClip SfxWrong, AudioClip SfxYeah, AudioClip SfxTwinkle);

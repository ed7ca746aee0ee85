namespace Pivran.PivranGo.BERVS02JumbledPages;

[Scene]
public sealed record BERVS02JPConfigSO(
    BERVS02JPIntroConfig IntroConfig, BERVS02JPDragConfig DragConfig, BERVS02JPEndGameConfig EndGameConfig,
    BERVS02JPGuidingConfig GuidingConfig);

[Scene]
public sealed record BERVS02JPIntroConfig(
    AudioClip AudioTopic, AudioClip NameGame, AudioClip AudioBg, AudioClip SfxAirphane, AudioClip SfxPop, int MiliscecondDelay);

[Scene]
public sealed record BERVS02JPDragConfig(AudioClip SfxPaper, AudioClip SfxCorrect, AudioClip SfxWrong, int MiliscecondDelay);

[Scene]
public sealed record BERVS02JPEndGameConfig(AudioClip AudioTopic, AudioClip SfxYeah, AudioClip SfxPaper, int MiliscecondDelay);

/// <param name="TimeDelay">Seconds of the hand's fades and pauses.</param>
[Scene] public sealed record BERVS02JPGuidingConfig(float SecondWaitStartGuiding, float TimeDelay);

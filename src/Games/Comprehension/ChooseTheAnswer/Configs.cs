namespace Pivran.Game.MultipleChoiceQuestion;

/// <param name="SpriteDefault">Shown for a question without a picture.</param>
[Scene]
public sealed record DataConfig(
    Audio Audio, Sprite SpriteDefault, IntroConfig IntroConfig, GamePlayConfig GamePlayConfig,
    CheckAnswerConfig CheckAnswerConfig);

[Scene]
public sealed record Audio(
    AudioClip CtaAudioClip, AudioClip SfxRightAudioClip, AudioClip SfxWrongAudioClip, AudioClip SfxPopAudioClip,
    AudioClip SfxSlideAudioClip, AudioClip SfxYeah);

/// <param name="DelayAfterGamePlayState">Between the last answer's coming and the reading of the first.</param>
[Scene]
public sealed record IntroConfig(
    float TimeFadeInImage, float TimeQuestionMoveIn, float TimeAnsewrPopupIn, float DelayPerPopup, float DelayAfterGamePlayState,
    float DelayIntroFromNextTurn);

[Scene] public sealed record GamePlayConfig(float TimeToGuiding);

[Scene] public sealed record CheckAnswerConfig(float DurationShake, float StrengthShake);

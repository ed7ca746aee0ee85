namespace Pivran.Game.ChooseAnOption;

/// <summary>Each state's settings. Their pauses are parts of their own Delay1000, in milliseconds.</summary>
[Scene]
public sealed record ConfigState(
    InitConfig InitConfig, IntroConfig IntroConfig, GamePlayConfig GamePlayConfig, NextTurnConfig NextTurnConfig);

/// <param name="AudioGuiding">The instruction at the start of every turn.</param>
[Scene]
public sealed record InitConfig(
    AudioClip AudioBackground, AudioClip AudioGuiding, int Delay1000, AnswerConfig BackRectangle, AnswerConfig BackSquare);

/// <summary>A card's frame, and the face inside it that cuts the picture off.</summary>
[Scene] public sealed record AnswerConfig(Sprite Background, Sprite Mask);

/// <param name="ListAudioPop">One for each card.</param>
[Scene] public sealed record IntroConfig(List<AudioClip> ListAudioPop, int Delay1000);

[Scene]
public sealed record GamePlayConfig(
    Color ColorWrong, Color ColorCorrect, AudioClip SfxCorrect, AudioClip SfxWrong, int Delay1000);

[Scene] public sealed record NextTurnConfig(int Delay1000);

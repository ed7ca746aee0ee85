/*
 * Groups the maze's settings, which the scene file supplies, under one root record. The path
 * length and the sounds sit directly in the root, the rest in a record for each phase. As
 * TargetPathLength counts both ends, 5 balls make 4 steps.
 */
namespace Pivran.Game.FunMazes;

/// <param name="TargetPathLength">In balls, the first and the last included.</param>
[Scene]
public sealed record FunMazesConfig(
    int TargetPathLength, AudioConfig Audio, InitConfig InitConfig, IntroConfig IntroConfig, GamePlayConfig GamePlayConfig,
    FinishTurnConfig FinishTurnConfig);

[Scene]
public sealed record AudioConfig(
    AudioClip BackGroundAudioClip, AudioClip SfxSlideAudioClip, AudioClip SfxRightAudioClip, AudioClip SfxWrongAudioClip);

[Scene] public sealed record InitConfig(int NumRows, int NumCols, MatrixPoint StartPoint, MatrixPoint EndPoint);

[Scene] public sealed record IntroConfig(float TimeFade);

[Scene] public sealed record GamePlayConfig(int TimeWaitingForGuiding);

[Scene] public sealed record FinishTurnConfig(float TimeEffectDelayPerItem);

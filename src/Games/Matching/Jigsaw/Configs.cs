/*
 * Groups the clips and delays that the scene file supplies to the jigsaw, one record per state, so
 * that each state gets only its own part.
 */
namespace Pivran.Game.PuzzleFun;

/// <summary>All delays are in milliseconds.</summary>
[Scene]
public sealed record ConfigDataState(
    InitConfig InitConfig, IntroConfig IntroConfig, GamePlayConfig GamePlayConfig, ResultConfig ResultConfig);

[Scene]
public sealed record InitConfig(
    AudioClip AudioBackground, AudioClip AudioGameName, AudioClip SfxBoardIn, AudioClip SfxPopup, int Delay1000);

/// <summary>
/// Delay500 is also divided, by 5 after the cut and by 2 for each scattered piece, in whole
/// milliseconds.
/// </summary>
[Scene] public sealed record IntroConfig(AudioClip AudioGuiding, int Delay500, AudioClip SfxPopup, AudioClip SfxInteract);

/// <param name="AudioGuiding">Reminds an idle child.</param>
[Scene] public sealed record GamePlayConfig(AudioClip SfxTap, AudioClip SfxWrong, AudioClip SfxCorrect, AudioClip AudioGuiding);

[Scene] public sealed record ResultConfig(AudioClip AudioGoodJob, int Delay500);

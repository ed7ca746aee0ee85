namespace Pivran.Game.MagicE;

/// <summary>All delays are milliseconds.</summary>
[Scene]
public sealed record ConfigDataState(
    InitConfig InitConfig, IntroConfig IntroConfig, SkinNameStar SkinNameStar, AnimStar AnimStar,
    PreGamePlayConfig PreGamePlayConfig, GamePlayConfig GamePlayConfig, ResultGamePlayConfig ResultGamePlayConfig);

[Scene] public sealed record InitConfig(AudioClip AudioBackground, AudioClip AudioCTA, int Delay1000);

[Scene] public sealed record IntroConfig(int Delay500);

[Scene]
public sealed record SkinNameStar(
    string OrangeStar, string PinkStar, string BlueStar, string SmallYellowStar, string BigYellowStar);

/// <summary>The names of the stars' movements.</summary>
[Scene]
public sealed record AnimStar(
    string End, string Idle, string FallenStar, string JumpIn, string JumpOut, string StarSitUp, string Tap, string Tap2,
    string JumpErrorIdle);

/// <param name="Sfxlaugh">One for each letter of the longest short word.</param>
[Scene]
public sealed record PreGamePlayConfig(
    List<AudioClip> Sfxlaugh, AudioClip SfxGrounding, AudioClip SfxFallen, AudioClip SfxOuch, AudioClip AudioCTA);

[Scene] public sealed record GamePlayConfig(AudioClip SfxTap, AudioClip SfxCorrect);

/// <param name="Delay1000">The last long word has this long, less 600, to be read and heard.</param>
[Scene]
public sealed record ResultGamePlayConfig(AudioClip SfxWin, AudioClip SfxOutro, int Delay500, int Delay200, int Delay1000);

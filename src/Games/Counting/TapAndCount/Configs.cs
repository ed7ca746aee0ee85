/*
 * Sounds, sprites and delays that are set in the scene, grouped by the state that uses them.
 * LetCountDependency hands each state its own group, while the number voices go to both the
 * counting and the result state.
 */
namespace Pivran.Game.LetCount;

/// <summary>All delays are milliseconds.</summary>
[Scene]
public sealed record DataStateConfig(
    InitConfig InitConfig, GameplayConfig GameplayConfig, NextMiniTurnTwoConfig NextMiniTurnTwoConfig, AudioNumber AudioNumber,
    HandleResultConfig HandleResultConfig);

[Scene] public sealed record InitConfig(AudioClip AudioBackground, int DELAY500, AudioClip Sfx_BoardIn, AudioClip Sfx_Popup);

[Scene] public sealed record GameplayConfig(AudioClip Sfx_BoardOut);

/// <param name="Sfx_Popup">One for each number button.</param>
[Scene] public sealed record NextMiniTurnTwoConfig(AudioClip Sfx_BoardIn, List<AudioClip> Sfx_Popup);

[Scene]
public sealed record AudioNumber(AudioClip One, AudioClip Two, AudioClip Three, AudioClip Four, AudioClip Five, AudioClip Six);

/// <summary>
/// Delay200 is the pause between the praise for a right pick and the next turn.
/// </summary>
[Scene] public sealed record HandleResultConfig(AudioClip Sfx_Correct, AudioClip Sfx_Wrong, Sprite ImageWrong, int Delay200);

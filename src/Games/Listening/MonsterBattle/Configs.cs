namespace Pivran.Game.VARirerad;

[Scene]
public sealed record ConfigState(
    IntroConfig IntroConfig, GamePlayConfig GamePlayConfig, ColorConfig ColorConfig, List<ConfigAttackTurn> ConfigAttackTurns,
    EndGameConfig EndGameConfig, NextTurnConfig NextTurnConfig);

/// <param name="TimeDelay">Milliseconds for which the treasure is seen before anything is said.</param>
[Scene]
public sealed record IntroConfig(
    int TimeDelay, AudioClip AudioCTA1, AudioClip AudioCTA2, AudioClip AudioBackground, AudioClip AudioFight, AudioClip Treasure);

/// <param name="SfxStar">One for each turn.</param>
[Scene]
public sealed record GamePlayConfig(
    AudioClip SfxTap, AudioClip SfxSlide, AudioClip SfxCorrect, AudioClip SfxWrong, List<AudioClip> SfxStar, AudioClip SfxSmile,
    AudioClip SfxTapOn, AudioClip SfxPanic);

[Scene]
public sealed record ColorConfig(
    Color ColorForeGroundWrong, Color ColorMainUIWrong, Color ColorForeGroundCorrect, Color ColorMainUICorrect);

[Scene] public sealed record ConfigAttackTurn(PlayerAttack PlayerAttack, MonsterAttack MonsterAttack);

[Scene] public sealed record EndGameConfig(AudioClip SfxWoohoo, AudioClip SfxVictory);

[Scene] public sealed record NextTurnConfig(AudioClip AudioBackground);

/// <param name="Sfxluoms">What may sound when he squares up to a monster.</param>
[Scene]
public sealed record ConfigAudioSfx(
    AudioClip SfxDie, AudioClip SfxDie1, AudioClip SfxDie2, AudioClip SfxWooho, List<AudioClip> Sfxluoms);

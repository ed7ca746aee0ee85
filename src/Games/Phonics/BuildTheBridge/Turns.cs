/*
 * Carries the data of a word's turn, whole in Turn and cut down in the other records to what a
 * single state needs.
 */
namespace Pivran.Game.BuildTheBridge;

public sealed record Turn(
    string Word, Sprite? Image, AudioClip? AudioClipNormal, AudioClip? AudioClipSlow, List<Phonic> ListBalls);

/// <summary>
/// The order of ListBalls counts: InitState gives each letter its phonic's index in it.
/// </summary>
public sealed record InitData(List<Phonic> ListBalls, Sprite? SpriteWord, string Word);

public sealed record IntroData(AudioClip? AudioWord);

public sealed record GamePlayData(int AmountBubble);

public sealed record EndTurnData(List<Phonic> ListPhonics, AudioClip? SlowAudio, AudioClip? NomalAudio);

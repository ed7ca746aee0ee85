/*
 * Names the states of the bridge game and the messages between bubbles, states and manager.
 */
namespace Pivran.Game.BuildTheBridge;

public enum StateName { Init, Intro, GamePlay, EndTurn, EndGame }

/// <summary>
/// BuildTheBridgeManager moves on at the Finish values and ignores the others.
/// </summary>
public enum StateStatus { InitStat, InitFinish, IntroStat, IntroFinish, GamePlayStat, GamePlayFinish, EndTurnStat, EndTurnFinish }

public readonly record struct StateChannel(StateStatus StatusOfState);

/// <summary>A bubble was tapped.</summary>
public readonly record struct BubbleChannel(BubbleManager Data);

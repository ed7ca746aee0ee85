/*
 * Defines the names and messages by which the parts of shadow matching talk: states report to the
 * manager through StateChannel, and pictures report touches to play through AnswerChannel.
 */
namespace Pivran.Game.ShadowMatching;

public enum StateName { None, Init, Intro, GamePlay, Guilding, FinishTurn, EndGame }

public enum StateStatus
{
    InitStart, InitFinish, IntroStart, IntroFinish, GamePlayStart, GamePlayFinish, GuildingStart, GuildingFinish,
    FinishTurnStart, FinishTurnFinish, EndGameStart, EndGameFinish, NextTurn,
}

public readonly record struct StateChannel(StateStatus Status);

/// <summary>
/// Play acts on BeginDrag, EndDrag and Click; the other values pass without effect.
/// </summary>
public enum AnswerStatus { Empty, BeginDrag, Drag, EndDrag, Click }

/// <param name="Data">The picture; nothing for a tap on a shadow.</param>
public readonly record struct AnswerChannel(AnswerStatus AnswerStatus, ItemController? Data = null);

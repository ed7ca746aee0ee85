/*
 * Defines the names and messages that join the cactus game together: StateChannel tells
 * CactusJumbleManager how far play has come, and DragChannel tells the play state what happens to
 * a cactus.
 */
namespace Pivran.Game.CactusJumble;

public enum StateName { None, Init, Intro, GamePlay, FinishTurn, EndGame }

public enum StateStatus
{
    InitStart, InitFinish, IntroStart, IntroFinish, GamePlayStart, GamePlayFinish,
    FinishTurnStart, FinishTurnFinish, EndGameStart, EndGameFinish,
}

public enum StateDragStatus { OnClickDown, Drag, OnClickUp, BlockDrag, SelectItem, EndDrag, BeginDrag }

public readonly record struct StateChannel(StateStatus Status);

public readonly record struct DragChannel(StateDragStatus Status, CactusItem Data);

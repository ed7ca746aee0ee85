namespace Pivran.Game.WordFactory;

public enum StateName { None, Init, Intro, GamePlay, FinishTurn, EndGame }

public enum StateStatus
{
    InitStart, InitFinish, IntroStart, IntroFinish, GamePlayStart, GamePlayFinish, FinishTurnStart, FinishTurnFinish,
    EndGameStart, EndGameFinish,
}

public enum StateDragStatus { OnClickDown, Drag, OnClickUp, BlockDrag, DragOnPot, EndDrag, BeginDrag }

/// <summary>A state's report to the manager.</summary>
public readonly record struct StateChannel(StateStatus Status);

/// <summary>An answer card was taken, carried, or let go over a question card (DragOnPot) or elsewhere (OnClickUp).</summary>
/// <param name="Target">The question card under the finger.</param>
public readonly record struct DragChannel(StateDragStatus Status, AnswerItemCtrl Data, QuestionItemCtrl? Target = null);

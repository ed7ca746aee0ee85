namespace Pivran.Game.MightyWizard;

public enum StateName { None, Init, Intro, GamePlay, FinishTurn, EndGame }

public enum StateStatus
{
    InitStart, InitFinish, IntroStart, IntroFinish, GamePlayStart, GamePlayFinish,
    FinishTurnStart, FinishTurnFinish, EndGameStart, EndGameFinish,
}

/// <summary>OnClickUp is a release outside the pot, DragOnPot one inside.</summary>
public enum StateDragStatus { OnClickDown, BeginDrag, OnClickUp, DragOnPot }

public readonly record struct StateChannel(StateStatus Status);

public readonly record struct DragChannel(StateDragStatus Status, BottleItem Data);

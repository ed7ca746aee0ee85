namespace Pivran.Game.MightyWizard;

public enum StateName { None, Init, Intro, GamePlay, FinishTurn, EndGame }

public enum StateStatus
{
    InitStart, InitFinish, IntroStart, IntroFinish, GamePlayStart, GamePlayFinish,
    FinishTurnStart, FinishTurnFinish, EndGameStart, EndGameFinish,
}

/// <summary>OnClickUp is a release outside the pot, DragOnPot one inside. The bottles never report the rest.</summary>
public enum StateDragStatus { OnClickDown, Drag, OnClickUp, BlockDrag, DragOnPot, EndDrag, BeginDrag }

public readonly record struct StateChannel(StateStatus Status);

public readonly record struct DragChannel(StateDragStatus Status, BottleItem Data);

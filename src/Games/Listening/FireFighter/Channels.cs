namespace Pivran.Game.FireFighter;

public enum StateName { None, Init, Intro, GamePlay, GamePlayImg, GamePlayTxt, FinishTurn, EndGame }

public enum StateStatus
{
    InitStart, InitFinish, IntroStart, IntroFinish, GamePlayStart, GamePlayFinish,
    FinishTurnStart, FinishTurnFinish, EndGameStart, EndGameFinish, GamePlayImgStart, GamePlayTxtStart,
}

public readonly record struct StateChannel(StateStatus Status);

/// <summary>StopSoundFire: a fire went out. FinishPullOutFire: its word has been spoken.</summary>
public enum DragStatus { StartDrag, Drag, EndDrag, BlockDrag, OnClickDown, FinishPullOutFire, StopSoundFire }

public readonly record struct DragChannel(DragStatus Status);

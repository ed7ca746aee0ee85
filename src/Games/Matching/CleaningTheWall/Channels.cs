namespace Pivran.Game.CleaningTheWall;

public enum StateName { None, Init, Intro, GamePlay, GamePlayImg, GamePlayTxt, FinishTurn, EndGame }

public enum StateStatus
{
    InitStart, InitFinish, IntroStart, IntroFinish, GamePlayStart, GamePlayFinish,
    FinishTurnStart, FinishTurnFinish, EndGameStart, EndGameFinish, GamePlayImgStart, GamePlayTxtStart,
}

public readonly record struct StateChannel(StateStatus Status);

/// <summary>StartDrag and BlockDrag open and close the board; OnClickDown and EndDrag are the finger's press and lift.</summary>
public enum StateDragStatus { StartDrag, Drag, EndDrag, BlockDrag, OnClickDown }

public readonly record struct StateDragChannel(StateDragStatus Status);

public readonly record struct AnswerChannel(BtnAnswerCtrl Button);

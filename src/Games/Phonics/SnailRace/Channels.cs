namespace Pivran.Game.SnailBlast;

public enum StateName { None, Init, Intro, GamePlay, FinishTurn, EndGame }

public enum StateStatus
{
    InitStart, InitFinish, IntroStart, IntroFinish, GamePlayStart, GamePlayFinish,
    FinishTurnStart, FinishTurnFinish, EndGameStart, EndGameFinish,
}

/// <summary>How the snail is to run. None is a tap on the background.</summary>
public enum AnswerStatus { None, SlowMove, SkateboardMove, JetMove }

public readonly record struct StateChannel(StateStatus Status);

public readonly record struct AnswerChannel(AnswerStatus AnswerStatus);

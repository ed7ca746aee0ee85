namespace Pivran.Game.FruitJumpRope;

public static class StateName
{
    public enum Name { None, Init, Intro, GamePlay, NextTurn = 6, Finish = 10, GamePlay2 = 12 }

    public enum Status
    {
        InitStart, InitFinish, IntroFinish = 3, PlayFinish = 5, NexTurnStart, NextTurnFinish, FinishStart = 16,
        NextMiniTurnFinish = 20,
    }
}

/// <summary>A state's report to the manager.</summary>
public readonly record struct StateChannel(StateName.Status StatusOfState);

/// <summary>A tap on a jump button or on a choice.</summary>
public readonly record struct ButtonAnswerChannel(AnswerButton Data);

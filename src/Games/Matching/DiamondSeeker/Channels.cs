namespace Pivran.Game.DiamondSeeker;

public static class StateName
{
    public enum Name { None, Init, Intro, GamePlay, Correct, False, NextTurn, DelayAnswerRight, Guiding, Finish }

    public enum Status
    {
        InitStat, InitFinish, IntroStat, IntroFinish, PlayStart, PlayFinish, NexTurnStart, NextTurnFinish,
        DelayAnswerRightStart, DelayAnswerRightFinish, GuidingStart, GuidingFinish, CorrectStart, CorrectFinish, FalseStart,
        FalseFinish, FinishStart, FinishEnd,
    }
}

/// <summary>A state's report to the manager.</summary>
public readonly record struct StateChannel(StateName.Status StatusOfState, object? Data = null);

/// <summary>A tap on a word.</summary>
public readonly record struct ButtonAnswerChannel(ButtonAnswerController Data);

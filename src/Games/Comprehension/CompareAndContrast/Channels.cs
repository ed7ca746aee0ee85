namespace Pivran.Game.CompareAndContrast;

public static class StateName
{
    public enum Name
    {
        None, Init, Intro, GamePlay, Correct, False, NextTurn, DelayAnswerRight, Guiding, Finish, NextMiniTurn,
    }

    public enum Status
    {
        InitStat, InitFinish, IntroStat, IntroFinish, PlayStart, PlayFinish, NexTurnStart, NextTurnFinish,
        DelayAnswerRightStart, DelayAnswerRightFinish, GuidingStart, GuidingFinish, CorrectStart, CorrectFinish, FalseStart,
        FalseFinish, FinishStart, FinishEnd, NextMiniTurnStart, NextMiniTurnFinish,
    }
}

/// <summary>A state's report to the manager.</summary>
public readonly record struct StateChannel(StateName.Status StatusOfState);

/// <summary>The feature word was taken or let go, or a picture was tapped.</summary>
public readonly record struct AnswerChannel(AnswerChannel.Type TypeEvent, Component Data)
{
    public enum Type { DragStart, DragEnd, ClickButtonAnswer }
}

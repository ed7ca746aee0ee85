namespace Pivran.Game.DozurudaDerOvover;

public static class StateName
{
    public enum Name { None, Init, Intro, GamePlay, Correct, False, NextTurn, Finish = 10, Intro2 }

    public enum Status
    {
        InitStart, InitFinish, IntroFinish = 3, NexTurnStart = 6, NextTurnFinish, CorrectStart = 12, FalseStart = 14, FalseFinish,
        FinishStart, Intro2Finish = 21,
    }
}

/// <summary>A state's report to the manager.</summary>
public readonly record struct StateChannel(StateName.Status StatusOfState, object? Data = null);

/// <summary>A tap on a burning sound.</summary>
public readonly record struct ButtonAnswerChannel(ButtonAnswerController Data);

namespace Pivran.Game.DozurudaDerOvover;

/// <summary>The words that games of this kind share. This one has only some of the states and raises only some reports.</summary>
public static class StateName
{
    public enum Name
    {
        None, Init, Intro, GamePlay, Correct, False, NextTurn, NextMiniTurn, DelayAnswerRight, Guiding, Finish, Intro2,
    }

    public enum Status
    {
        InitStart, InitFinish, IntroStat, IntroFinish, PlayStart, PlayFinish, NexTurnStart, NextTurnFinish,
        DelayAnswerRightStart, DelayAnswerRightFinish, GuidingStart, GuidingFinish, CorrectStart, CorrectFinish,
        FalseStart, FalseFinish, FinishStart, FinishEnd, FinishNameGame, NexMiniTurnStart = FinishNameGame, NextMiniTurnFinish,
        Intro2Stat, Intro2Finish,
    }
}

/// <summary>A state's report to the manager.</summary>
public readonly record struct StateChannel(StateName.Status StatusOfState, object? Data = null);

/// <summary>A tap on a burning sound.</summary>
public readonly record struct ButtonAnswerChannel(ButtonAnswerController Data);

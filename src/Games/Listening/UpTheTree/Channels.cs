namespace Pivran.Game.ZezaDeVovo;

/// <summary>The words that games of this kind share. This one has only some of the states and raises only some reports.</summary>
public static class StateName
{
    public enum Name
    {
        None, Init, Intro, GamePlay, Correct, False, NextTurn, DelayAnswerRight, Guiding, Finish, NextMiniTurn,
    }

    public enum Status
    {
        InitStart, InitFinish, IntroStat, IntroFinish, PlayStart, PlayFinish, NexTurnStart, NextTurnFinish,
        DelayAnswerRightStart, DelayAnswerRightFinish, GuidingStart, GuidingFinish, CorrectStart, CorrectFinish,
        FalseStart, FalseFinish, FinishStart, FinishEnd, FinishNameGame, NextMiniTurnStart, NextMiniTurnFinish,
    }
}

/// <summary>A state's report to the manager.</summary>
public readonly record struct StateChannel(StateName.Status StatusOfState);

/// <summary>A tap on a nest.</summary>
public readonly record struct ButtonAnswerChannel(ButtonAnswerController Data);

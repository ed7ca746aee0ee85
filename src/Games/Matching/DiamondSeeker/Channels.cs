namespace Pivran.Game.DiamondSeeker;

public static class StateName
{
    public enum Name { None, Init, Intro, GamePlay, Correct, False, NextTurn, Guiding = 8, Finish }

    public enum Status
    {
        InitFinish = 1, IntroFinish = 3, NexTurnStart = 6, NextTurnFinish, GuidingStart = 10, GuidingFinish, CorrectStart,
        FalseStart = 14, FalseFinish, FinishStart,
    }
}

/// <summary>A state's report to the manager, with the button that was tapped, if it is about one.</summary>
public readonly record struct StateChannel(StateName.Status StatusOfState, ButtonAnswerController? Data = null);

/// <summary>A tap on a word.</summary>
public readonly record struct ButtonAnswerChannel(ButtonAnswerController Data);

namespace Pivran.Game.ZodaroviRizu;

/// <summary>The words that games of this kind share. This one has only some of the states and raises only some reports.</summary>
public static class StateName
{
    public enum Name
    {
        None, Init, Intro, GamePlay, Correct, False, NextTurn, DelayAnswerRight, Guiding, Finish, NextMiniTurn,
    }

    public enum Status
    {
        InitStat, InitFinish, IntroStat, IntroFinish, PlayStart, PlayFinish, NexTurnStart, NextTurnFinish,
        DelayAnswerRightStart, DelayAnswerRightFinish, GuidingStart, GuidingFinish, CorrectStart, CorrectFinish,
        FalseStart, FalseFinish, FinishStart, FinishEnd, NextMiniTurnStart, NextMiniTurnFinish,
    }
}

/// <summary>A state's report to the manager.</summary>
public readonly record struct StateChannel(StateName.Status StatusOfState);

/// <summary>A tap on a stone.</summary>
public readonly record struct AnswerChannel(ButtonStone Data);

/// <summary>A tap on the speaker.</summary>
public readonly record struct ButtonLoudChannel(LoudSpeakerController Data);

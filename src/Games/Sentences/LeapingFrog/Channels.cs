namespace Pivran.Game.LeapingFrog;

/// <summary>The words that games of this kind share. This one has only some of the states and raises only some reports.</summary>
public static class StateName
{
    public enum Name
    {
        None, Init, Intro, GamePlay, Correct, False, NextTurn, DelayAnswerRight, Guiding, Finish, NextMiniTurn, Intro1,
    }

    public enum Status
    {
        InitStat, InitFinish, IntroStat, IntroFinish, PlayStart, PlayFinish, NexTurnStart, NextTurnFinish,
        DelayAnswerRightStart, DelayAnswerRightFinish, GuidingStart, GuidingFinish, CorrectStart, CorrectFinish,
        FalseStart, FalseFinish, FinishStart, FinishEnd, NextMiniTurnStart, NextMiniTurnFinish, Intro1Stat, Intro1Finish,
    }
}

/// <summary>A state's report to the manager.</summary>
public readonly record struct StateChannel(StateName.Status StatusOfState);

/// <summary>A word was taken from the tray, or let go.</summary>
public readonly record struct AnswerChannel(AnswerChannel.Type TypeEvent, ItemController Data)
{
    public enum Type { DragStart, DragEnd }
}

/// <summary>The child wants to hear the sentence again.</summary>
public readonly record struct ButtonLoudChannel(LoudSpeakerController Data);

namespace Pivran.Game.BuildingDemolition;

public static class StateName
{
    public enum Name { None, Init, Intro, GamePlay, Guiding = 5, EndGame, PreGamePlay, NextTurn }

    public enum Status
    {
        InitStart, InitFinish, IntroStart, IntroFinish, PlayStart, PlayFinish, GuidingStart, GuidingFinish, PreGamePlayFinish,
        EndGameStart,
    }
}

/// <summary>A state's report to the manager.</summary>
public readonly record struct StateChannel(StateName.Status StatusOfState, object? Data = null);

/// <summary>A tap on a window or on the speaker.</summary>
public readonly record struct AnswerChannel(AnswerChannel.Status TypeEvent, GameButton Data)
{
    public enum Status { None, Speaker, Answer }
}

namespace Pivran.Game.VADiz;

public static class StateName
{
    public enum Name { None, Init, Intro, GamePlay, Guiding = 5, EndGame, NextTurn, Review }

    public enum Status
    {
        InitStart, InitFinish, IntroStart, IntroFinish, PlayStart, PlayFinish, GuidingStart, GuidingFinish,
        EndGameStart = 9, NextTurnStart, NextTurnFinish, ReviewFinish,
    }
}

/// <summary>A state's report to the manager.</summary>
public readonly record struct StateChannel(StateName.Status StatusOfState, object? Data = null);

/// <summary>A tap, with the answer, speaker or television that was tapped.</summary>
public readonly record struct AnswerChannel(AnswerChannel.Type TypeEvent, GameButton Data)
{
    public enum Type { None, Answer, Speaker, TapTV }
}

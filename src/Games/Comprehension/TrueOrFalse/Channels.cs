namespace Pivran.Game.LetMakeFirework;

public static class StateName
{
    public enum Name { None, Init, Intro, GamePlay, Guiding = 5, EndGame, NextTurn }

    public enum Status
    {
        InitStart, InitFinish, IntroStart, IntroFinish, PlayStart, PlayFinish, GuidingStart, GuidingFinish,
        EndGameStart = 9, NextTurnStart, NextTurnFinish,
    }
}

/// <summary>A state's report to the manager.</summary>
public readonly record struct StateChannel(StateName.Status StatusOfState, object? Data = null);

/// <summary>A tap on an answer or on the speaker.</summary>
public readonly record struct AnswerChannel(AnswerChannel.Type TypeEvent, GameButton Data)
{
    public enum Type { None, Answer, Speaker }
}

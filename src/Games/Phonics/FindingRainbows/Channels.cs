namespace Pivran.Game.FindingRainbows;

public static class StateName
{
    public enum Name { None, Init, Intro, GamePlay, Review, Guiding, EndGame, NextTurn }

    public enum Status
    {
        InitStart, InitFinish, IntroStart, IntroFinish, PlayStart, PlayFinish, GuidingStart, GuidingFinish, ReviewFinish,
        EndGameStart, NextTurnStart, NextTurnFinish,
    }
}

/// <summary>A state's report to the manager.</summary>
public readonly record struct StateChannel(StateName.Status StatusOfState, object? Data = null);

/// <summary>A cloud or the speaker was tapped.</summary>
public readonly record struct AnswerChannel(AnswerChannel.Type TypeEvent, GameButton Data)
{
    public enum Type { None, Answer, Speaker }
}

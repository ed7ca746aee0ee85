namespace Pivran.Game.HatchingEggs;

public static class StateName
{
    public enum Name { None, Init, Intro, GamePlay, NextTurn, Guiding, EndGame }

    public enum Status
    {
        InitStart, InitFinish, IntroStart, IntroFinish, PlayStart, PlayFinish, GuidingStart, GuidingFinish, NextTurnFinish,
        EndGameStart, NextMiniTurn,
    }
}

/// <summary>A state's report to the manager.</summary>
public readonly record struct StateChanel(StateName.Status StatusOfState, object? Data = null);

/// <summary>A hen was tapped.</summary>
public readonly record struct AnswerChanel(AnswerChanel.Type TypeEvent, ButtonMotherHenController Data)
{
    public enum Type { None, Click }
}

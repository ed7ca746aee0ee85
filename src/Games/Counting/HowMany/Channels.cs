namespace Pivran.Game.HowMany;

public static class StateName
{
    public enum Name { None, Init, Intro, GamePlay, EndGame, ResultAnswer, NextTurn, Guiding }

    public enum Status
    {
        InitStart, InitFinish, IntroStat, IntroFinish, PlayStart, PlayFinish, EndGameStart, GuidingStart,
        ResultAnswerStart, NextTurnStart, NextTurnFinish, GuidingFinish,
    }
}

/// <summary>A state's report to the manager.</summary>
public readonly record struct StateChanel(StateName.Status StatusOfState, object? Data = null);

/// <summary>A tap on a picture (Click) or on a number (Answer).</summary>
public readonly record struct AnswerChanel(AnswerChanel.Type TypeEvent, Component Data)
{
    public enum Type { None, Click, Answer }
}

namespace Pivran.Game.NumberChallenge;

public static class StateName
{
    public enum Name { None, Init, Intro, GamePlay, ResultDrag, Guiding, NextTurn, EndGame }

    public enum Status
    {
        InitStart, InitFinish, IntroStart, IntroFinish, PlayStart, PlayFinish, GuidingStart, GuidingFinish,
        ResultDragFinish, NextTurnFinish, EndGameStart,
    }
}

/// <summary>A state's report to the manager.</summary>
public readonly record struct StateChanel(StateName.Status StatusOfState, object? Data = null);

/// <summary>A number block was taken or let go.</summary>
public readonly record struct AnswerChanel(AnswerChanel.Type TypeEvent, ButtonAnswerController Data)
{
    public enum Type { None, PointerDown, PointerUp }
}

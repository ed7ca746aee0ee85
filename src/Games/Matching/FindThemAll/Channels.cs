namespace Pivran.Game.FunQuizzesSortingTwo;

public static class StateName
{
    public enum Name { None, Init, Intro, GamePlay, Guiding = 5, EndGame, NextTurn = 8 }

    public enum Status
    {
        InitStart, InitFinish, IntroStart, IntroFinish, PlayStart, PlayFinish, GuidingStart, GuidingFinish,
        NextTurnFinish, EndGameStart,
    }
}

/// <summary>A state's report to the manager.</summary>
public readonly record struct StateChannel(StateName.Status StatusOfState, object? Data = null);

/// <summary>A picture was taken or let go.</summary>
public readonly record struct AnswerChannel(AnswerChannel.Status TypeEvent, ItemController? Data)
{
    public enum Status { None, PointerDown, PointerUp }
}

namespace Pivran.Game.RurazirAzEdor;

public static class StateName
{
    public enum Name { None, Init, Intro, GamePlay, Guiding, NextTurn, EndGame }

    public enum Status
    {
        InitStart, InitFinish, IntroStart, IntroFinish, PlayStart, PlayFinish, NextTurnFinish, GuidingFinish, GuidingStart,
        EndGameStart,
    }
}

/// <summary>A state's report to the manager.</summary>
public readonly record struct StateChannel(StateName.Status StatusOfState, object? Data = null);

/// <summary>A hen was taken, first carried or let go.</summary>
public readonly record struct AnswerChannel(AnswerChannel.Type TypeEvent, ChickenController Data)
{
    public enum Type { None, PointerDown, PointerUp, OnClick, BeginDrag }
}

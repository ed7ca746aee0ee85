/*
 * Carries the jigsaw's messages: states report progress to the manager, and pieces report touches
 * to the state that is listening.
 */
namespace Pivran.Game.PuzzleFun;

public static class StateName
{
    public enum Name { None, Init, Intro, GamePlay, Result, Guiding, EndGame, NextTurn }

    /// <summary>
    /// InitFinish is raised after the title and again by NextTurnState, so it means that a picture
    /// may be introduced.
    /// </summary>
    public enum Status
    {
        InitStart, InitFinish, IntroStart, IntroFinish, PlayStart, PlayFinish, GuidingStart, GuidingFinish,
        ResultFinish, EndGameStart, NextTurnStart, NextTurnFinish,
    }
}

/// <summary>A state's report to the manager.</summary>
public readonly record struct StateChannel(StateName.Status StatusOfState, object? Data = null);

/// <summary>A piece was taken or let go.</summary>
public readonly record struct AnswerChannel(AnswerChannel.Type TypeEvent, ChildItemController Data)
{
    public enum Type { None, PointerDown, PointerUp, OnDrag, BeginDrag }
}

/*
 * The vocabulary that the states, the widgets and the manager of this game share. A state raises a
 * StateChanel with a status and perhaps a payload, and LetCountManager answers by going to one of
 * the names. A tapped widget sends itself in an AnswerChanel to the state that is listening.
 */
namespace Pivran.Game.LetCount;

public static class StateName
{
    public enum Name
    {
        None, Init, Intro, GamePlay, NextMiniTurnTwo, GamePlayMiniTurnTwo, Guiding, EndGame, ResultState, NextTurn,
        GuidingMiniTurnOne,
    }

    public enum Status
    {
        InitStart, InitFinish, IntroStart, IntroFinish, PlayStart, PlayFinish, NextMiniTurnTwoFinish, GameplayMiniTurnTwoFinish,
        HandleResultFinish, GuidingFinish, NextTurnStart, NextTurnFinish, EndGameStart, GuidingStart, HandleResultStart,
        GuidingMiniTurnOneFinish, GuidingMiniTurnOneStart,
    }
}

/// <summary>A state's report to the manager.</summary>
public readonly record struct StateChanel(StateName.Status StatusOfState, object? Data = null);

/// <summary>A tap on a picture (Click) or on a number (Answer).</summary>
public readonly record struct AnswerChanel(AnswerChanel.Type TypeEvent, Component Data)
{
    public enum Type { None, Click, Answer }
}

namespace Pivran.Game.DAVIdovizev;

public static class StateName
{
    public enum Name { None, Init, Intro, GamePlay, Guiding = 5, EndGame, NextTurn, PreGamePlay }

    public enum Status
    {
        InitStart, InitFinish, IntroStart, IntroFinish, PlayStart, PlayFinish, GuidingStart, GuidingFinish, EndGameStart = 9,
        NextTurnStart, NextTurnFinish, PreGamePlayFinish,
    }
}

/// <summary>A state's report to the manager.</summary>
public readonly record struct StateChannel(StateName.Status StatusOfState, object? Data = null);

/// <summary>A tap on a word.</summary>
public readonly record struct AnswerChannel(AnswerChannel.Type TypeEvent, ButtonAnswerController Data)
{
    public enum Type { None, Answer, Speaker, TapTV }
}

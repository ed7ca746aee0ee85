namespace Pivran.Game.MagicE;

public static class StateName
{
    public enum Name { None, Init, Intro, PreGamePlay, GamePlay, ResultPlay, Guiding, EndGame }

    public enum Status
    {
        InitStart, InitFinish, IntroStart, IntroFinish, PlayStart, PlayFinish, ResultPlayFinish, GuidingFinish,
        PreGamePlayFinish, EndGameStart, GuidingStart,
    }
}

/// <summary>A state's report to the manager.</summary>
public readonly record struct StateChanel(StateName.Status StatusOfState, object? Data = null);

/// <summary>A star was tapped.</summary>
public readonly record struct AnswerChanel(AnswerChanel.Type TypeEvent, ButtonStarController Data)
{
    public enum Type { None, Click }
}

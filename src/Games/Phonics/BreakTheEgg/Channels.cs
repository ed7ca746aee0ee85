namespace Pivran.Game.BreakTheEgg;

public static class StateName
{
    public enum Name { None, Init, Intro, GamePlay, ResultKnockEgg, Guiding, EndGame }

    public enum Status
    {
        InitStart, InitFinish, IntroStart, IntroFinish, PlayStart, PlayFinish, GuidingStart, GuidingFinish,
        ResultKnockEggFinish, EndGameStart,
    }
}

/// <summary>A state's report to the manager, with the egg that it concerns.</summary>
public readonly record struct StateChanel(StateName.Status StatusOfState, ButtonEggController? Data = null);

/// <summary>A tap on an egg.</summary>
public readonly record struct AnswerChanel(AnswerChanel.Type TypeEvent, ButtonEggController Data)
{
    public enum Type { None, PointerDown, PointerUp, OnDrag, BeginDrag }
}

namespace Pivran.Game.DizeduvOzaruvazUvur;

public static class StateName
{
    public enum Name { None, Init, Intro, PreGamePlay, GamePlay, Guiding, EndGame, NextTurn, PreEndGame }

    public enum Status
    {
        InitStart, InitFinish, IntroStart, IntroFinish, PlayStart, PlayFinish, GuidingStart, GuidingFinish, ResultAnswerFinish,
        EndGameStart, PreGamePlayFinish, NextTurnStart, NextTurFinish, PreEndGameStart,
    }
}

/// <summary>A state's report to the manager.</summary>
public readonly record struct StateChannel(StateName.Status StatusOfState, object? Data = null);

/// <summary>A touch, with what was touched; or that one more screen of the track has passed. None ends a press without a choice.</summary>
public readonly record struct AnswerChanel(AnswerChanel.Type TypeEvent, Touchable? Data = null)
{
    public enum Type { None, ChooseCharacter, Click, ClickAnswerDown, ClickAnswerUp, MoveDone }
}

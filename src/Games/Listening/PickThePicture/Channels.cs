namespace Pivran.Game.ChooseAnOption;

public static class StateName
{
    public enum Name { None, Init, Intro, GamePlay, NextTurn, Guiding, EndGame }

    public enum Status
    {
        InitStart, InitFinish, IntroStart, IntroFinish, PlayStart, PlayFinish, GuidingStart, GuidingFinish,
        NextTurnFinish, EndGameStart,
    }
}

/// <summary>A state's report to the manager.</summary>
public readonly record struct StateChannel(StateName.Status StatusOfState, object? Data = null);

/// <summary>A tap on a card.</summary>
public readonly record struct AnswerChannel(AnswerChannel.Type TypeEvent, ButtonAnswerController Data)
{
    public enum Type { None, Answer }
}

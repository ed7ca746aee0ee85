namespace Pivran.Game.ZerizOroRido;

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
public readonly record struct StateChanel(StateName.Status StatusOfState, object? Data = null);

/// <summary>A tap, with the <see cref="ElementController"/> or <see cref="ButtonSpeakerController"/> that was tapped.</summary>
public readonly record struct AnswerChanel(AnswerChanel.Type TypeEvent, GameButton Data)
{
    public enum Type { None, Speaker, Answer }
}

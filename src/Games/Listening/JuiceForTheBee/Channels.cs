namespace Pivran.Game.RidozAzo;

public static class StateName
{
    public enum Name { None, Init, Intro, PreGamePlay, GamePlay, Guiding, NextTurn, EndGame }

    public enum Status
    {
        InitStart, InitFinish, IntroStart, IntroFinish, PreGamePlayFinish, PlayStart, PlayFinish, EndGameStart,
        GuidingFinish, GuidingStart, NextTurnFinish,
    }
}

/// <summary>A state's report to the manager.</summary>
public readonly record struct StateChannel(StateName.Status StatusOfState, object? Data = null);

/// <summary>A tap, with the <see cref="AnswerController"/> or <see cref="ButtonSpeakerController"/> that was tapped.</summary>
public readonly record struct AnswerChannel(AnswerChannel.Type TypeEvent, GameButton Data)
{
    public enum Type { None, Answer, Speaker }
}

/// <summary>A moment of the bee's last drink.</summary>
public readonly record struct AnimChannel(AnimChannel.Type TypeEvent)
{
    public enum Type { None, ZoomIn, MoveZoom, ZoomEnd }
}

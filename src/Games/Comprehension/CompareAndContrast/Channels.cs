namespace Pivran.Game.CompareAndContrast;

public static class StateName
{
    public enum Name { None, Init, Intro, GamePlay, NextTurn = 6, Finish = 9 }

    public enum Status { InitStat, InitFinish, IntroFinish = 3, NexTurnStart = 6, NextTurnFinish, FinishStart = 16 }
}

/// <summary>A state's report to the manager.</summary>
public readonly record struct StateChannel(StateName.Status StatusOfState);

/// <summary>The feature word was taken or let go, or the picture in <paramref name="Data"/> was tapped.</summary>
public readonly record struct AnswerChannel(AnswerChannel.Type TypeEvent, AnswerController? Data = null)
{
    public enum Type { DragStart, DragEnd, ClickButtonAnswer }
}

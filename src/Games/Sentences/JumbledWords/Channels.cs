namespace Pivran.Game.JumbledWords;

public static class StateName
{
    public enum Name { None, Init, Intro, GamePlay, NextTurn = 6, Finish = 9 }

    public enum Status { InitStart, InitFinish, IntroFinish = 3, NexTurnStart = 6, NextTurnFinish, FinishStart = 16 }
}

/// <summary>A state's report to the manager.</summary>
public readonly record struct StateChannel(StateName.Status StatusOfState);

/// <summary>A word was taken up, or let go.</summary>
public readonly record struct WordChannel(WordChannel.Type TypeEvent, WordColorController Data)
{
    public enum Type { DragStart = 1, DragEnd }
}

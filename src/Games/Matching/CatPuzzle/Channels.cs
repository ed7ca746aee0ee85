namespace Pivran.Game.CatPuzzle;

public static class StateName
{
    public enum Name { None, Init, GamePlay = 3, NextTurn = 6, Finish = 9 }

    public enum Status { InitFinish = 1, NexTurnStart = 6, NextTurnFinish, FinishStart = 16 }
}

/// <summary>A state's report to the manager.</summary>
public readonly record struct StateChannel(StateName.Status StatusOfState);

/// <summary>What the child does with a card.</summary>
public readonly record struct AnswerChannel(AnswerChannel.Type TypeEvent, ButtonAnswerController Data)
{
    public enum Type { Click, DragStart, DragEnd }
}

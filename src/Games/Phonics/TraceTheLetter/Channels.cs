namespace Pivran.Game.DivozUdiVovedi;

public static class StateName
{
    public enum Name { None, Init, Intro, GamePlay, NextTurn = 6, Finish = 9, GamePlay2 = 12 }

    public enum Status { InitFinish = 1, IntroFinish = 3, PlayFinish = 5, NexTurnStart, NextTurnFinish, FinishStart = 16 }
}

/// <summary>A state's report to the manager.</summary>
public readonly record struct StateChannel(StateName.Status StatusOfState);

/// <summary>The drawing hand was pressed, moved or let go.</summary>
public readonly record struct ItemChannel(ItemChannel.Type TypeEvent)
{
    public enum Type { DragStart, DragEnd, Drag = 3 }
}

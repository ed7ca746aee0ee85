namespace Pivran.Game.FoodDelivery;

public static class StateName
{
    public enum Name { None, Init, Intro, GamePlay, NextTurn = 6, Finish = 10 }

    public enum Status { InitFinish = 1, IntroFinish = 3, NexTurnStart = 6, FinishStart = 16, NextMiniTurnFinish = 19 }
}

/// <summary>A state's report to the manager.</summary>
public readonly record struct StateChannel(StateName.Status StatusOfState);

/// <summary>The food was picked up or let go.</summary>
public readonly record struct QuestionChannel(QuestionChannel.Type TypeEvent, FoodController Data)
{
    public enum Type { DragStart = 1, DragEnd }
}

/// <summary>A tap on a window.</summary>
public readonly record struct ButtonAnswerChannel(AnswerController Data);

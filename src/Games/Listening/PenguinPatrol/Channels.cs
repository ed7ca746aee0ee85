namespace Pivran.Game.ZaradorIvovez;

public static class StateName
{
    public enum Name { None, Init, Intro, GamePlay, Correct, False, NextTurn, Finish = 9 }

    public enum Status
    {
        InitStart, InitFinish, IntroFinish = 3, NexTurnStart = 6, NextTurnFinish, CorrectStart = 12, CorrectFinish, FalseStart,
        FalseFinish, FinishStart,
    }
}

/// <summary>A state's report to the manager. The data is the index of the house that was reached.</summary>
public readonly record struct StateChannel(StateName.Status StatusOfState, object? Data = null);

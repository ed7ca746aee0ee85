namespace Pivran.Game.ZezaDeVovo;

public static class StateName
{
    public enum Name { None, Init, Intro, GamePlay, Finish = 9, NextMiniTurn }

    public enum Status { InitStart, InitFinish, IntroFinish = 3, FinishStart = 16, NextMiniTurnStart = 19, NextMiniTurnFinish }
}

/// <summary>A state's report to the manager.</summary>
public readonly record struct StateChannel(StateName.Status StatusOfState);

/// <summary>A tap on a nest.</summary>
public readonly record struct ButtonAnswerChannel(ButtonAnswerController Data);

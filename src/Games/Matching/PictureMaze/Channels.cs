namespace Pivran.Game.FunMazes;

public enum StateName { None, Init, Intro, GamePlay, FinishTurn, EndGame }

public enum StateStatus
{
    InitStart, InitFinish, IntroStart, IntroFinish, GamePlayStart, GamePlayFinish,
    FinishTurnStart, FinishTurnFinish, EndGameStart, EndGameFinish,
}

public readonly record struct StateChannel(StateStatus Status);

/// <summary>A ball was tapped, or a finger slid onto it.</summary>
public readonly record struct ItemChannel(ItemController Data);

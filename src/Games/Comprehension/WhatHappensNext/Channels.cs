/*
 * Names the states of the game and the messages between its parts: states report a status with
 * optional data, and cards report touches.
 */
namespace Pivran.Game.WhatHappenNext;

public static class StateName
{
    /// <summary>
    /// Guiding is fixed at 5, so 4 is unused and EndGame is 6.
    /// </summary>
    public enum Name { None, Init, Intro, GamePlay, Guiding = 5, EndGame, NextTurn }

    public enum Status
    {
        InitStart, InitFinish, IntroStart, IntroFinish, PlayStart, PlayFinish, GuidingStart, GuidingFinish,
        EndGameStart = 9, NextTurnStart,
    }
}

/// <summary>A state's report to the manager.</summary>
public readonly record struct StateChannel(StateName.Status StatusOfState, object? Data = null);

/// <summary>A card was taken or let go.</summary>
public readonly record struct AnswerChannel(AnswerChannel.Type TypeEvent, ButtonAnswerController Data)
{
    public enum Type { None, PointerDown, PointerUp, OnDrag, BeginDrag }
}

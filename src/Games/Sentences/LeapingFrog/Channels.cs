namespace Pivran.Game.LeapingFrog;

public static class StateName
{
    public enum Name { None, Init, Intro, GamePlay, NextTurn = 6, Finish = 9, Intro1 = 11 }

    public enum Status { InitStat, InitFinish, IntroFinish = 3, NexTurnStart = 6, FinishStart = 16, Intro1Finish = 21 }
}

/// <summary>A state's report to the manager.</summary>
public readonly record struct StateChannel(StateName.Status StatusOfState);

/// <summary>A word was taken from the tray, or let go.</summary>
public readonly record struct AnswerChannel(AnswerChannel.Type TypeEvent, ItemController Data)
{
    public enum Type { DragStart, DragEnd }
}

/// <summary>The child wants to hear the sentence again.</summary>
public readonly record struct ButtonLoudChannel(LoudSpeakerController Data);

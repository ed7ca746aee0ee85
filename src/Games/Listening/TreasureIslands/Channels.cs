namespace Pivran.Game.ZodaroviRizu;

public static class StateName
{
    public enum Name { Init = 1, Intro, GamePlay, Finish = 9 }

    public enum Status { InitFinish = 1, IntroFinish = 3, NexTurnStart = 6, FinishStart = 16 }
}

/// <summary>A state's report to the manager.</summary>
public readonly record struct StateChannel(StateName.Status StatusOfState);

/// <summary>A tap on a stone.</summary>
public readonly record struct AnswerChannel(ButtonStone Data);

/// <summary>A tap on the speaker.</summary>
public readonly record struct ButtonLoudChannel(LoudSpeakerController Data);

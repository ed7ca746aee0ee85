namespace Pivran.Game.OpenQuestion;

public static class StateName
{
    public enum Name { None, Init, GamePlay, EndGame }

    public enum Status { InitStat, InitFinish, IntroStat, IntroFinish, PlayStart, PlayFinish, EndGameStart }
}

/// <summary>A state's report to the manager.</summary>
public readonly record struct StateChannel(StateName.Status StatusOfState, object? Data = null);

/// <summary>A tap on the speaker (<see cref="Type.Click"/>) or on Next.</summary>
public readonly record struct AnswerChanel(AnswerChanel.Type TypeEvent, object? Data = null)
{
    public enum Type { None, Click, Next }
}

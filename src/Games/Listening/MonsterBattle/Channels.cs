namespace Pivran.Game.VARirerad;

public static class StateName
{
    public enum Name { None, Init, Intro, GamePlay, Guiding = 5, EndGame, PreGamePlay, NextTurn }

    public enum Status
    {
        InitStart, InitFinish, IntroStart, IntroFinish, PlayStart, PlayFinish, NextTurnStart, GuidingFinish, PreGamePlayFinish,
        EndGameStart,
    }
}

/// <summary>A state's report to the manager.</summary>
public readonly record struct StateChannel(StateName.Status StatusOfState);

/// <summary>A tap on the speaker or on a word.</summary>
public readonly record struct AnswerChannel(AnswerChannel.Status TypeEvent, GameButton Data)
{
    public enum Status { None, Speaker, Answer }
}

/// <summary>The moment in a movement at which somebody throws, or the king thumps the ground.</summary>
public readonly record struct AnimationChannel(AnimationChannel.Status TypeEvent, Component? Data = null)
{
    public enum Status { None, ZurAttack, ZurAttack3, MonsterAttack, PlayAnimDam }
}

namespace Pivran.Game.DivozUdiVovedi;

/// <summary>The words that games of this kind share. This one has only some of the states and raises only some reports.</summary>
public static class StateName
{
    public enum Name
    {
        None, Init, Intro, GamePlay, Correct, False, NextTurn, DelayAnswerRight, Guiding, Finish, NextMiniTurn, Intro1, GamePlay2,
    }

    public enum Status
    {
        InitStat, InitFinish, IntroStat, IntroFinish, PlayStart, PlayFinish, NexTurnStart, NextTurnFinish,
        DelayAnswerRightStart, DelayAnswerRightFinish, GuidingStart, GuidingFinish, CorrectStart, CorrectFinish,
        FalseStart, FalseFinish, FinishStart, FinishEnd, NextMiniTurnStart, NextMiniTurnFinish, Intro1Stat, Intro1Finish,
    }
}

/// <summary>A state's report to the manager.</summary>
public readonly record struct StateChannel(StateName.Status StatusOfState);

/// <summary>The drawing hand was pressed, moved or let go.</summary>
public readonly record struct ItemChannel(ItemChannel.Type TypeEvent)
{
    public enum Type { DragStart, DragEnd, Drag = 3 }
}

/// <summary>Zur's left or right foot touched the ground.</summary>
public readonly record struct SoundFoodChannel(SoundFoodChannel.Type TypeEvent)
{
    public enum Type { Food1, Food2 }
}

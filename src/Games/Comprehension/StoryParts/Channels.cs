namespace Pivran.Game.StoryElement;

public static class StateName
{
    public enum Name { None, Init, Intro, GamePlay, Review, Guiding, EndGame }

    public enum Status
    {
        InitStat, InitFinish, IntroStat, IntroFinish, PlayStart, PlayFinish, GuidingStart, GuidingFinish,
        ReviewStart, ReviewEnd, EndGameStart,
    }
}

/// <summary>A state's report to the manager.</summary>
public readonly record struct StateChanel(StateName.Status StatusOfState, object? Data = null);

/// <summary>A touch on a card, on a slot or on the dimming layer.</summary>
/// <param name="Data">The card or the slot.</param>
public readonly record struct AnswerChanel(AnswerChanel.Type TypeEvent, Component? Data = null)
{
    public enum Type { None, PointerDown, PointerUp, ClickShadow, BeginDrag, ReviewPicture }
}

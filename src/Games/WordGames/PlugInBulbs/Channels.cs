namespace Pivran.XQ5.BERV09PlugInBulds;

public enum BERV09PIBState
{
    InitData, IntroGame, PlayGame, Playing, ClickObject, DragObject, DragCorrect, DragWrong, NextTurnGame, OutroGame, FinishGame,
}

public enum BERV09PIBInput
{
    SkipGuiding, Click, Dragging, UnClick, DragMaching, DragUnMaching, UnDrag, ShrinkingRope, RopeCorrect, StartBlinkLight,
    RopeCorrectDone,
}

public readonly record struct BERV09PIBDataChanner(BERV09PIBState EventName, object? Data) : IStateRequest<BERV09PIBState>;

/// <param name="IsFailedDrop">Tells a shrinking rope to count a mistake when it is back.</param>
public readonly record struct BERV09PIBInputChanner(BERV09PIBInput UserInput, BERV09PIBPowerPlug? Plug, bool IsFailedDrop);

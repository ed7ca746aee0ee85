using Pivran.XQ5;

namespace Pivran.PivranGo.BERVS02JumbledPages;

public enum BERVS02JPState
{
    InitUI, InitDataGamePlay, IntroGame, PlayGame, DragResult, DragCorrect, DragWrong, ClickObject, DraggingObject,
    NextTurnGame, EndGame, FinishGame,
}

public enum BERVS02JPUserInput { Click, Dragging, DragMatching, DragUnMatching }

public readonly record struct BERVS02JPDataChanner(BERVS02JPState EventName, object? Data) : IStateRequest<BERVS02JPState>;

/// <param name="Data">The card or button.</param>
/// <param name="Shadow">The slot that a card was dropped on.</param>
public readonly record struct BERVS02JPUserInputChanner(
    BERVS02JPUserInput UserInput, SceneObject Data, BERVS02JPCardShadow? Shadow);

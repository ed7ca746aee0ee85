using PivranBase.Observer;

namespace Pivran.XQ5.BEPS01Re_FuelingSpacecraft;

public enum BEPS01RFSState
{
    InitData, IntroGame, PlayGame, DragResult, DragCorrect, DragWrong, ClickObject, DraggingObject, NextTurnGame, EndGame,
    FinishGame,
}

public enum BEPS01RFSUserInput { Click, SkipGuiding, SkipIntro, UnClick, Dragging, DragMatching, DragUnMatching, ClickCat }

public readonly record struct BEPS01RFSDataChanner(BEPS01RFSState EventName, object? Data) : IStateRequest<BEPS01RFSState>;

public readonly record struct BEPS01RFSInputChanner(BEPS01RFSUserInput UserInput, BEPS01RFSTubeItem? Data);

public static class BEPS01RFSHandleData
{
    public static void TriggerFinishState(BEPS01RFSState state, object? data = null) =>
        ObserverManager.TriggerEvent(new BEPS01RFSDataChanner(state, data));

    public static void TriggerStateInput(BEPS01RFSUserInput input, BEPS01RFSTubeItem? tube = null) =>
        ObserverManager.TriggerEvent(new BEPS01RFSInputChanner(input, tube));
}

namespace Pivran.XQ5.BEPS02FlyingOwls;

public enum BEPS02FlyingOwlsState
{
    InitData, IntroGame, PlayGame, PlayEffect, DragResult, DragCorrect, DragWrong, ClickObject, DraggingObject, NextTurnGame,
    OutroGame, FinishGame,
}

public enum BEPS02FlyingOwlsUserInput { Click, UnClick, Dragging, DragMatching, DragUnMatching }

public readonly record struct BEPS02FlyingOwlsDataChanner(BEPS02FlyingOwlsState EventName, object? Data)
    : IStateRequest<BEPS02FlyingOwlsState>;

public readonly record struct BEPS02FlyingOwlsInputChanner(BEPS02FlyingOwlsUserInput UserInput, BEPS02OwlDrag Data);

public readonly record struct ButtonLoudChannel(LoudSpeakerController Data);

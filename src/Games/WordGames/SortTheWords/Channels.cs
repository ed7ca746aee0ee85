namespace Pivran.XQ5.BESTW01SortTheWords;

public enum BESTW01State
{
    InitData, IntroGame, PlayGame, DragResult, DragCorrect, DragWrong, ClickObject, DraggingObject, EndGame, FinishGame,
}

public enum BESTW01UserInput
{
    ClickCard, ClickBox, UnClick, SkipGuiding, DragCardCarousel, UnDragCardCarousel, Dragging, DragMatching,
}

public readonly record struct BESTW01DataChanner(BESTW01State EventName, object? Data) : IStateRequest<BESTW01State>;

public readonly record struct BESTW01InputChanner(BESTW01UserInput UserInput, SceneObject Data);

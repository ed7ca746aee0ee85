namespace Pivran.PivranGo.BERVS02JumbledPages;

public sealed class BERVS02JPSystem : GameFSMSystem
{
    protected override void OnWake()
    {
        Add(BERVS02JPState.InitDataGamePlay, new BERVS02JPInitState());
        Add(BERVS02JPState.IntroGame, new BERVS02JPIntroState());
        Add(BERVS02JPState.PlayGame, new BERVS02JPGamePlayState());
        Add(BERVS02JPState.ClickObject, new BERVS02JPClickState());
        Add(BERVS02JPState.DraggingObject, new BERVS02JPDraggingState());
        Add(BERVS02JPState.DragResult, new BERVS02JPDragResultState());
        Add(BERVS02JPState.EndGame, new BERVS02JPEndGameState());
    }
}

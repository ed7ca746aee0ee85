namespace Pivran.XQ5.BEPS01Re_FuelingSpacecraft;

public sealed class BEPS01RFSSystem : GameFSMSystem
{
    protected override void OnWake()
    {
        Add(BEPS01RFSState.InitData, new BEPS01RFSInitState());
        Add(BEPS01RFSState.IntroGame, new BEPS01RFSIntroState());
        Add(BEPS01RFSState.PlayGame, new BEPS01RFSPlayState());
        Add(BEPS01RFSState.ClickObject, new BEPS01RFSClickState());
        Add(BEPS01RFSState.DraggingObject, new BEPS01RFSDraggingState());
        Add(BEPS01RFSState.NextTurnGame, new BEPS01RFSNextTurnState());
        Add(BEPS01RFSState.EndGame, new BEPS01RFSEndGameState());
    }
}

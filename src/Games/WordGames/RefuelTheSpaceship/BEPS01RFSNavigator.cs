namespace Pivran.XQ5.BEPS01Re_FuelingSpacecraft;

public sealed class BEPS01RFSNavigator : WordGameNavigator<BEPS01RFSState>
{
    int maxTubeDrag, dragCorrectCount;

    protected override (BEPS01RFSState State, object? Data) Route(Adapter adapter, BEPS01RFSState requested, object? data)
    {
        DebugPivran.Log(() => $"currentState: {requested}");
        switch (requested)
        {
            case BEPS01RFSState.InitData:
                maxTubeDrag = adapter.GetData<int>(turn);
                return (requested, new BEPS01RFSInitStateData(Sentence(), turn));
            case BEPS01RFSState.IntroGame:
                return (requested, new BEPS01RFSIntroStateData(Sentence().Reading.Clip, (bool)data!, turn, maxTubeDrag));
            case BEPS01RFSState.PlayGame or BEPS01RFSState.DragCorrect:
                if (requested == BEPS01RFSState.DragCorrect) dragCorrectCount++;
                return (BEPS01RFSState.PlayGame, new BEPS01RFSPlayStateData(dragCorrectCount, maxTubeDrag, turn > 0));
            case BEPS01RFSState.NextTurnGame:
                dragCorrectCount = maxTubeDrag = 0;
                return (requested, new BEPS01RFSNextTurnStateData(Sentence().Reading, turn++, adapter.GetMaxTurn()));
            case BEPS01RFSState.FinishGame:
                EndGame(showAnimationEndGame: false);
                return (requested, null);
            default:
                return (requested, data);
        }

        BEPS01RFSConversationData Sentence() => adapter.GetData<BEPS01RFSConversationData>(turn);
    }
}

namespace Pivran.PivranGo.BERVS02JumbledPages;

/// <summary>Turns each input into the request for a state.</summary>
public sealed class BERVS02JPUserInputListenner : ChannelListener<BERVS02JPUserInputChanner>
{
    public override void OnMMEvent(BERVS02JPUserInputChanner eventType)
    {
        var source = eventType.Data;
        switch (eventType.UserInput)
        {
            case BERVS02JPUserInput.Click:
                BERVS02JPHandleData.TriggerFinishState(BERVS02JPState.ClickObject, new BERVS02JPClickStateEventData(source));
                break;
            case BERVS02JPUserInput.Dragging:
                BERVS02JPHandleData.TriggerFinishState(
                    BERVS02JPState.DraggingObject, new BERVS02JPDraggingStateEventData(source));
                break;
            case BERVS02JPUserInput.DragMatching:
                DebugPivran.Log(() => "Set Originale Drag-------------------");
                var card = source.Require<BERVS02JPCardItem>();
                BERVS02JPHandleData.TriggerFinishState(
                    BERVS02JPState.DragResult, new BERVS02JPDragResultStateEventData(card, eventType.Shadow!, card.Home));
                break;
            case BERVS02JPUserInput.DragUnMatching:
                BERVS02JPHandleData.TriggerFinishState(BERVS02JPState.PlayGame);
                break;
        }
    }
}

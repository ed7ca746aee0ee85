using static Pivran.XQ5.BEPS02FlyingOwls.BEPS02HandleData;

namespace Pivran.XQ5.BEPS02FlyingOwls;

public sealed class BEPS02UserInputListener : ChannelListener<BEPS02FlyingOwlsInputChanner>
{
    public override void OnMMEvent(BEPS02FlyingOwlsInputChanner eventType)
    {
        var owl = eventType.Data;
        switch (eventType.UserInput)
        {
            case BEPS02FlyingOwlsUserInput.Click:
                TriggerFinishState(BEPS02FlyingOwlsState.ClickObject, new BEPS02FlyingOwlsClickStateEventData(owl));
                break;
            case BEPS02FlyingOwlsUserInput.UnClick:
                TriggerFinishState(BEPS02FlyingOwlsState.PlayGame, new BEPS02FlyingOwlsPlayStateEventData(owl));
                break;
            case BEPS02FlyingOwlsUserInput.Dragging:
                TriggerFinishState(BEPS02FlyingOwlsState.DraggingObject, new BEPS02FlyingOwlsDraggingStateEventData(owl));
                break;
        }
    }
}

using static Pivran.XQ5.BESTW01SortTheWords.BESTW01HandleData;

namespace Pivran.XQ5.BESTW01SortTheWords;

public sealed class BESTW01UserInputListener : ChannelListener<BESTW01InputChanner>
{
    public override void OnMMEvent(BESTW01InputChanner eventType)
    {
        switch (eventType.UserInput)
        {
            case BESTW01UserInput.ClickCard or BESTW01UserInput.ClickBox or BESTW01UserInput.SkipGuiding:
                TriggerFinishState(BESTW01State.ClickObject, new BESTW01ClickStateEventData(eventType.Data, eventType.UserInput));
                break;
            case BESTW01UserInput.UnClick:
                TriggerFinishState(BESTW01State.PlayGame);
                break;
            case BESTW01UserInput.Dragging:
                TriggerFinishState(BESTW01State.DraggingObject, new BESTW01DraggingStateEventData(eventType.Data));
                break;
        }
    }
}

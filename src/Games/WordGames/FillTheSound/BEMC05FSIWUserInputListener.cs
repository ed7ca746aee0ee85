/*
 * Translates touches into state requests. Taps on an answer or the picture both go to ClickObject,
 * with the touched object and the input to tell them apart; UnDrag returns to PlayGame without
 * data, and other inputs are ignored.
 */
using static Pivran.XQ5.BEMC05FillSoundInWord.BEMC05FSIWHandleData;

namespace Pivran.XQ5.BEMC05FillSoundInWord;

public sealed class BEMC05FSIWUserInputListener : ChannelListener<BEMC05FSIWInputChanner>
{
    public override void OnMMEvent(BEMC05FSIWInputChanner eventType)
    {
        var (input, touched) = eventType;
        if (input is BEMC05FSIWUserInput.ClickAnswer or BEMC05FSIWUserInput.ClickQuestion)
            TriggerFinishState(BEMC05FSIWState.ClickObject, new BEMC05FSIWClickStateDataEvent(touched, input));
        else if (input == BEMC05FSIWUserInput.UnDrag) TriggerFinishState(BEMC05FSIWState.PlayGame);
    }
}

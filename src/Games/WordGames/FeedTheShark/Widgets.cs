/*
 * Passes the taps of this word game's buttons on as events. A button sends the input set for it in
 * the scene, and the listener answers SkipGuiding by requesting PlayGame; it ignores other inputs.
 */
namespace Pivran.XQ5.BERV01FeedTheShark;

public sealed class BERV01IntroNameController : TitlePanel;

public sealed class BERV01FTSButton : BaseButton
{
    [Scene] BERV01UserInput userInput;

    public override void Enable(bool isEnable) => button.Interactable = isEnable;

    public override void OnClick() => BERV01FTSHandleData.TriggerStateInput(userInput);
}

public sealed class BERV01FTSUserInputListener : ChannelListener<BERV01FTSInputChanner>
{
    public override void OnMMEvent(BERV01FTSInputChanner eventType)
    {
        if (eventType.UserInput == BERV01UserInput.SkipGuiding)
            BERV01FTSHandleData.TriggerFinishState(
                BERV01State.PlayGame, new BERV01FTSPlayStateData(IsSkipGuiding: true, IsReplay: true));
    }
}

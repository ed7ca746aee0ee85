using static Pivran.XQ5.BEPS01Re_FuelingSpacecraft.BEPS01RFSHandleData;

namespace Pivran.XQ5.BEPS01Re_FuelingSpacecraft;

public sealed class BEPS01RFSIntroNameGame : TitlePanel;

/// <summary>A cat, or a button that skips the instruction or the hand.</summary>
public sealed class BEPS01RFSButton : BaseButton
{
    [Scene] BEPS01RFSUserInput userInput;

    public override void Enable(bool isEnable) => button.Interactable = isEnable;

    public override void OnClick()
    {
        if (userInput == BEPS01RFSUserInput.SkipGuiding) DragIdleTimer.RestartAll();
        TriggerStateInput(userInput);
    }
}

public sealed class BEPS01RFSUserInputListener : ChannelListener<BEPS01RFSInputChanner>
{
    public override void OnMMEvent(BEPS01RFSInputChanner eventType)
    {
        var (input, tube) = eventType;
        switch (input)
        {
            case BEPS01RFSUserInput.Click or BEPS01RFSUserInput.SkipGuiding or BEPS01RFSUserInput.ClickCat:
                TriggerFinishState(BEPS01RFSState.ClickObject, new BEPS01RFSClickStateEventData(tube, input));
                break;
            case BEPS01RFSUserInput.SkipIntro:
                TriggerFinishState(BEPS01RFSState.IntroGame, true);
                break;
            case BEPS01RFSUserInput.UnClick:
                TriggerFinishState(BEPS01RFSState.PlayGame);
                break;
            case BEPS01RFSUserInput.Dragging:
                TriggerFinishState(BEPS01RFSState.DraggingObject, new BEPS01RFSDraggingStateEventData(tube!));
                break;
        }
    }
}

namespace Pivran.XQ5.BERV09PlugInBulds;

[Requires(typeof(CanvasGroup))]
public sealed class GameNameController : Component
{
    public void Fade(float alpha, float seconds) =>
        Owner.Require<CanvasGroup>().FadeTo(alpha, seconds).Eased(Ease.Linear).OnComplete(() => Owner.SetActive(alpha > 0));
}

public sealed class BERV09PIBButton : SkipHintButton
{
    [Scene] BERV09PIBInput userInput;

    public override void OnClick() => BERV09PIBHandleData.TriggerStateInput(userInput);
}

public sealed class BERV09PIBUserInputListener : ChannelListener<BERV09PIBInputChanner>
{
    public override void OnMMEvent(BERV09PIBInputChanner eventType)
    {
        if (eventType.UserInput != BERV09PIBInput.SkipGuiding) return;
        DebugPivran.Log(() => "Dang chay vao day");
        BERV09PIBHandleData.TriggerFinishState(BERV09PIBState.PlayGame, new(IsSkipGuiding: true, IsReplay: true));
    }
}

namespace Pivran.PivranGo.BERVS02JumbledPages;

/// <summary>The next button, and the dark backdrop behind an enlarged page.</summary>
public sealed class BERVS02JPButton : BaseButton
{
    public override void Enable(bool isEnable) => button.Interactable = isEnable;

    public override void OnClick() => BERVS02JPHandleData.TriggerStateDrag(BERVS02JPUserInput.Click, Owner);
}

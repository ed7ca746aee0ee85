/// <summary>The button that sends the hand away; its template is SkipHint. A game says which input it raises.</summary>
public abstract class SkipHintButton : BaseButton
{
    public override void Enable(bool isEnable) => button.Interactable = isEnable;

    protected override void OnWake()
    {
        base.OnWake();
        button.Clicked += DragIdleTimer.RestartAll;
    }

    public void Show(bool isShown)
    {
        var group = Owner.Require<CanvasGroup>();
        group.Alpha = isShown ? 1 : 0;
        group.BlocksTouches = isShown;
    }
}

namespace Pivran.Game.CactusJumble;

public sealed class BtnSpeakCtrl : GameButton
{
    Action? actOnClick;

    /// <summary>Without an action the button is closed.</summary>
    public void SetActionOnClick(Action? action)
    {
        actOnClick = action;
        IsOpen = action is not null;
    }

    protected override void OnClick() => actOnClick?.Invoke();
}

using Pivran.Tracking;

namespace Pivran.Manager.Home;

/// <summary>Shown once, after the challenge's last day.</summary>
public sealed class PopupCashbackEnded : CashbackPopup
{
    [Scene] TrackableButton confirmButton;

    protected override void OnStart() => confirmButton.OnClick += Close;
}

using Pivran.Course;
using PivranBase.Observer;

namespace Pivran.Manager.Home;

[Requires(typeof(Button))]
public sealed class QRButton : Component
{
    static readonly TaggedLog log = new("[QRButton]");

    Button button;

    protected override void OnWake() => button = Owner.Require<Button>();

    protected override void OnStart()
    {
        button.Clicked += HandleClick;
        Owner.SetActive(true);
        log.Info("Updated visibility: Visible");
    }

    protected override void OnDestroy() => button.Clicked -= HandleClick;

    static void HandleClick()
    {
        DebugPivran.Log(() => "QR button clicked");
        ObserverManager.TriggerEvent(new ButtonChannel(TypeButton.QRButtonClicked));
    }
}

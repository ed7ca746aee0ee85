using Pivran.Course;
using Pivran.Tracking;
using PivranBase.Observer;

namespace Pivran.Manager.Home.AudioBook;

/// <summary>Asks for all audio books to be played, one after the other.</summary>
[Requires(typeof(TrackableButton))]
public sealed class ButtonListenAll : Component
{
    TrackableButton button;

    protected override void OnWake() => button = Owner.Require<TrackableButton>();

    protected override void OnStart() => button.OnClick += HandleClick;

    protected override void OnDestroy() => button.OnClick -= HandleClick;

    static void HandleClick()
    {
        DebugPivran.Log(() => "Button Listen All clicked");
        ObserverManager.TriggerEvent(new ButtonChannel(TypeButton.ButtonAudioBookListenAllClicked));
    }
}

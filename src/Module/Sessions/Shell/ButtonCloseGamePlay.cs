using Pivran.Event;
using Pivran.Tracking;
using PivranBase.Observer;

namespace Pivran.Course;

public sealed class ButtonCloseGamePlay : Component
{
    [Scene] TrackableButton button;

    protected override void OnStart() =>
        button.OnClick += () => ObserverManager.TriggerEvent(new EventChannel(TypeEvent.CloseGame));
}

using Pivran.Course;
using Pivran.Tracking;
using PivranBase.Observer;

namespace Pivran.Manager.Home;

/// <summary>A button that only tells the running state that it was tapped.</summary>
[Requires(typeof(TrackableButton))]
public sealed class HomeButton : Component
{
    [Scene] TypeButton raises;

    protected override void OnWake() =>
        Owner.Require<TrackableButton>().OnClick += () => ObserverManager.TriggerEvent(new ButtonChannel(raises));
}

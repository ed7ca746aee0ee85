/*
 * Turns a tap on the button into a ButtonChannel event of type Search, and leaves opening the
 * search to the listeners.
 */
using Pivran.Course;
using Pivran.Tracking;
using PivranBase.Observer;

namespace Pivran.Manager.Home;

/// <summary>The magnifier of a home.</summary>
[Requires(typeof(TrackableButton))]
public sealed class TopBarSearchButton : Component
{
    protected override void OnWake() =>
        Owner.Require<TrackableButton>().OnClick += () => ObserverManager.TriggerEvent(new ButtonChannel(TypeButton.Search));
}

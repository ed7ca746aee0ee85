using Pivran.Course;
using Pivran.Tracking;
using PivranBase.Observer;

namespace Pivran.Manager.Home;

/// <summary>Asks for one of the home tabs.</summary>
[Requires(typeof(TrackableButton))]
public sealed class LearningModuleButton : Component
{
    static readonly TaggedLog log = new("[LearningModuleButton]");

    [Scene] TypeHome moduleType;

    TrackableButton button;

    protected override void OnWake() => (button = Owner.Require<TrackableButton>()).OnClick += HandleButtonClicked;

    protected override void OnDestroy() => button.OnClick -= HandleButtonClicked;

    void HandleButtonClicked()
    {
        log.Info($"HandleButtonClicked: {moduleType}");
        ObserverManager.TriggerEvent(new ButtonChannel(TypeButton.GotoHome, moduleType));
    }
}

using Pivran.Course;
using Pivran.Tracking;
using PivranBase.Observer;

namespace Pivran.Manager.Home;

/// <summary>Asks for one of the home tabs.</summary>
[Requires(typeof(TrackableButton))]
public sealed class LearningModuleButton : Component
{
    [Scene] TypeHome moduleType;

    TrackableButton button;

    protected override void OnWake() => (button = Owner.Require<TrackableButton>()).OnClick += HandleButtonClicked;

    protected override void OnDestroy() => button.OnClick -= HandleButtonClicked;

    void HandleButtonClicked()
    {
        DebugPivran.Log(() => $"[LearningModuleButton] HandleButtonClicked: {moduleType}");
        ObserverManager.TriggerEvent(new ButtonChannel(TypeButton.GotoHome, moduleType));
    }
}

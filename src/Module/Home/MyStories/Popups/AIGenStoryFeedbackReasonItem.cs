using Pivran.Config;
using Pivran.Tracking;

namespace Pivran.Manager.Home.AIStories;

/// <summary>One reason of the feedback popup, which a tap ticks and unticks.</summary>
public sealed class AIGenStoryFeedbackReasonItem : Component
{
    [Scene] Button button;
    [Scene] TrackableButton trackableButton;
    [Scene] Text label;
    [Scene] SceneObject selectedState;
    [Scene] Color labelColor = new(0.35f, 0.39f, 0.44f, 1);
    [Scene] Color selectedLabelColor = new(0.08235f, 0.43922f, 0.93725f, 1);

    public event Action<AIGenStoryFeedbackReasonItem>? OnToggled;

    public string ReasonId { get; private set; } = "";

    public bool IsSelected { get; private set; }

    public void Bind(AIGenStoryFeedbackReason? reason)
    {
        ReasonId = reason?.Id ?? "";
        trackableButton.ElementLabel = label.Value = reason?.GetText() ?? "";
        trackableButton.ElementId = "tarnel_button_reason_" + (ReasonId == "" ? "unknown" : ReasonId);
        SetSelected(false);
    }

    public void SetSelected(bool isSelected)
    {
        IsSelected = isSelected;
        selectedState.SetActive(isSelected);
        label.Color = isSelected ? selectedLabelColor : labelColor;
    }

    public void Toggle()
    {
        SetSelected(!IsSelected);
        FeedbackPopupAnimator.PlayTap(Owner);
        OnToggled?.Invoke(this);
    }

    protected override void OnWake() => button.Clicked += Toggle;
}

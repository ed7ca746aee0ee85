using Pivran.Tracking;

namespace Pivran.Manager.Story.Shared;

/// <summary>Warns that there may be no room for a film, and lets the child film all the same.</summary>
public sealed class PopupNotMeetRequirements : AnsweringPopup
{
    [Scene] TrackableButton closeButton, confirmButton, continueButton;

    protected override void OnWake()
    {
        closeButton.OnClick += Close;
        confirmButton.OnClick += () => Answer("Confirm");
        continueButton.OnClick += () => Answer("Continue");
    }
}

using Pivran.Tracking;

namespace Pivran.Manager.Story.Shared;

/// <summary>Says that the film of a reading was saved, and offers to share it.</summary>
public sealed class PopupRecordingSaved : AnsweringPopup
{
    public const string DataKeyRecordingPath = "RecordingPath";

    [Scene] TrackableButton closeButton, denyButton, confirmButton, okButton;

    protected override void OnWake()
    {
        closeButton.OnClick += Close;
        denyButton.OnClick += () => Answer("Deny");
        confirmButton.OnClick += Share;
        okButton.OnClick += () => Answer("Ok");
    }

    void Share()
    {
        Answer("Confirm");
        if (GetData<string>(DataKeyRecordingPath) is { Length: > 0 } path)
            StoryScreenRecorder.OpenInFileBrowser(path);
    }
}

/*
 * Each button closes the popup and passes an answer to the opener, while the text receives the
 * child's profile name on start.
 */
using Pivran.Localization.SmartString;
using Pivran.Tracking;
using Pivran.User;

namespace Pivran.Manager.Story.Shared;

/// <summary>Says that pages were turned before they had been heard, and offers to begin again.</summary>
public sealed class PopupReadingIncompleteWarning : AnsweringPopup
{
    [Scene] TrackableButton? closeButton, readAgainButton;
    [Scene] LocalizedSmartString localizedContentText;

    public enum ButtonName { Close, ReadAgain }

    protected override void OnWake()
    {
        // The member's name is itself the answer, so renaming a member of ButtonName also changes
        // the string that the opener has to compare.
        closeButton?.OnClick += () => Answer(nameof(ButtonName.Close));
        readAgainButton?.OnClick += () => Answer(nameof(ButtonName.ReadAgain));
    }

    protected override void OnStart()
    {
        localizedContentText.SetArguments(new() { ["name"] = UserData.ProfileName });
        localizedContentText.AddEventStringChanged();
    }

    protected override void OnDestroy() => localizedContentText.RemoveEventStringChanged();
}

/*
 * Each mode button closes the popup and then passes its own string to the opener through Answer,
 * while the close button calls only Close and gives no such answer.
 */
using Pivran.Tracking;

namespace Pivran.Manager.Story.Shared;

/// <summary>Offers the scored speaking mode and the two filmed ones.</summary>
public sealed class PopupSpeakingModeSelection : AnsweringPopup
{
    [Scene] TrackableButton normalSpeakingButton, speakingWithNarrationButton, speakingWithoutNarrationButton, closeButton;

    protected override void OnWake()
    {
        normalSpeakingButton.OnClick += () => Answer("Normal");
        speakingWithNarrationButton.OnClick += () => Answer("SpeakingWithNarration");
        speakingWithoutNarrationButton.OnClick += () => Answer("SpeakingWithoutNarration");
        closeButton.OnClick += Close;
    }
}

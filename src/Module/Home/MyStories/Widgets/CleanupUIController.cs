/*
 * Switches between the normal, cleanup and coming-soon views and keeps the number of selected
 * stories. The buttons for beginning and ending only raise AIGenStoryCleanupModeChannel, and the
 * view changes when this component hears that event itself. The count comes in by its own event
 * and decides whether the delete button opens PopupDeleteAIGenStory, which raises the actual
 * request.
 */
using Pivran.Config;
using Pivran.Localization.SmartString;
using Pivran.Support;
using Pivran.Tracking;
using PivranBase.Observer;

namespace Pivran.Manager.Home.AIStories;

/// <summary>The buttons that begin and end cleanup mode, and the one that deletes what is selected.</summary>
public sealed class CleanupUIController : Component,
    EventListener<AIGenStoryCleanupModeChannel>, EventListener<AIGenStorySelectedCountChangedChannel>
{
    [Scene] SceneObject normalState, cleanupState, comingSoonState;
    [Scene] TrackableButton cleanUpButton, deleteButton, cancelButton;
    [Scene] LocalizedSmartString selectedCountText;

    int selectedCount;

    /// <summary>
    /// Exactly one of the three views is active. Coming soon wins over the mode, so isOn has no
    /// effect while it is set.
    /// </summary>
    public void SetupCleanupModeUI(bool isOn)
    {
        var isComingSoon = AIGenStoryConfig.IsComingSoon;
        comingSoonState.SetActive(isComingSoon);
        normalState.SetActive(!isComingSoon && !isOn);
        cleanupState.SetActive(!isComingSoon && isOn);
    }

    /// <summary>
    /// The number is kept as well as shown, because AskToDelete relies on it.
    /// </summary>
    public void UpdateSelectedCountText(int count)
    {
        selectedCount = count;
        selectedCountText.Show(new() { ["count"] = count });
    }

    public void OnMMEvent(AIGenStoryCleanupModeChannel mode)
    {
        SetupCleanupModeUI(mode.IsOn);
        // Ending the mode clears the count here, without waiting for a selection event.
        if (!mode.IsOn)
            UpdateSelectedCountText(0);
    }

    public void OnMMEvent(AIGenStorySelectedCountChangedChannel selection) => UpdateSelectedCountText(selection.Count);

    protected override void OnWake()
    {
        cleanUpButton.OnClick += () => Switch(true);
        cancelButton.OnClick += () => Switch(false);
        deleteButton.OnClick += AskToDelete;
        this.ListenWhileAlive<AIGenStoryCleanupModeChannel>();
        this.ListenWhileAlive<AIGenStorySelectedCountChangedChannel>();
        UpdateSelectedCountText(0);
    }

    /// <summary>
    /// Returns only the view to normal. No event is raised, so other listeners do not learn of it,
    /// and the count is left alone.
    /// </summary>
    protected override void OnEnable() => SetupCleanupModeUI(false);

    static void Switch(bool isOn)
    {
        DoubleTapGuard.Raise();
        ObserverManager.TriggerEvent(new AIGenStoryCleanupModeChannel(isOn));
    }

    /// <summary>
    /// With nothing selected or PopupHelper busy, the tap does nothing.
    /// </summary>
    void AskToDelete()
    {
        if (selectedCount != 0 && !PopupHelper.Instance.IsBusy())
            PopupHelper.Instance.ShowPopup<PopupDeleteAIGenStory>();
    }
}

using Pivran.Course;
using Pivran.Support;
using Pivran.Tracking;
using PivranBase.Observer;

namespace Pivran.Manager.Home.Downloaded;

/// <summary>The buttons of one tab that begin and end delete mode, and the one that deletes all.</summary>
public sealed class CleanUpUIController : Component, EventListener<CleanupModeChannel>
{
    [Scene] DataRepository.ContentType contentType;
    [Scene] TrackableButton cleanUpButton, deleteAllButton, doneButton;
    [Scene] SceneObject deleteButtonContainer;
    [Scene] LayoutOptimizer layoutOptimizer;

    public void OnMMEvent(CleanupModeChannel mode) => SetupCleanupModeUI(mode.IsOn);

    protected override void OnWake()
    {
        cleanUpButton.OnClick += () => Switch(true);
        deleteAllButton.OnClick += OnDeleteAllButtonClick;
        doneButton.OnClick += () => Switch(false);
    }

    protected override void OnEnable()
    {
        this.ObserverStartListening();
        SetupCleanupModeUI(DownloadScreenController.CleanupMode);
    }

    protected override void OnDisable() => this.ObserverStopListening();

    /// <summary>The buttons of the two modes lie on one spot.</summary>
    static void Switch(bool isOn)
    {
        DoubleTapGuard.Raise();
        ObserverManager.TriggerEvent(new CleanupModeChannel(isOn));
    }

    void OnDeleteAllButtonClick() => ObserverManager.TriggerEvent(new DeleteAllDownloadedRequested(contentType));

    void SetupCleanupModeUI(bool isOn)
    {
        deleteButtonContainer.SetActive(isOn);
        cleanUpButton.Owner.SetActive(!isOn);
        layoutOptimizer.TriggerRebuild();
    }
}

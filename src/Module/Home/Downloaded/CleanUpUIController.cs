using Pivran.Course;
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
        cleanUpButton.OnClick += OnCleanUpButtonClick;
        deleteAllButton.OnClick += OnDeleteAllButtonClick;
        doneButton.OnClick += OnDoneButtonClick;
    }

    protected override void OnEnable()
    {
        this.ObserverStartListening();
        SetupCleanupModeUI(DownloadScreenController.CleanupMode);
    }

    protected override void OnDisable() => this.ObserverStopListening();

    static void OnCleanUpButtonClick() => ObserverManager.TriggerEvent(new CleanupModeChannel(true));

    static void OnDoneButtonClick() => ObserverManager.TriggerEvent(new CleanupModeChannel(false));

    void OnDeleteAllButtonClick() => ObserverManager.TriggerEvent(new DeleteAllDownloadedRequested(contentType));

    void SetupCleanupModeUI(bool isOn)
    {
        deleteButtonContainer.SetActive(isOn);
        cleanUpButton.Owner.SetActive(!isOn);
        layoutOptimizer.TriggerRebuild();
    }
}

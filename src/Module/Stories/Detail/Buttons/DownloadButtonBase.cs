using Pivran.Game.Helper;
using Pivran.Tracking;

namespace Pivran.Manager.Story.Shared;

public enum DownloadButtonState { ReadyToDownload, Downloading, Downloaded }

/// <summary>Turns a tap into a download request, and shows how the download is getting on.</summary>
public abstract class DownloadButtonBase : Component
{
    [Scene] TrackableButton downloadButton;

    /// <summary>Invites the tap while a download can be started.</summary>
    [Scene] SceneObject outline;

    [Scene] SceneObject downloadOverlay;
    [Scene] Image downloadProgress;

    /// <summary>Tells the sizes, where they are known.</summary>
    [Scene] Text label;

    /// <summary>Says that the last download failed, and that the button can be tapped again.</summary>
    [Scene] SceneObject failureNotice;

    [Scene] AudioClip? failureSound;

    DownloadButtonState currentState;
    float currentDownloadedMB, totalSizeMB;

    public event Action? OnDownloadCompleted;

    /// <summary>Becoming <c>Downloading</c> sends the request, also when a running download's look is only restored.</summary>
    public void SetState(DownloadButtonState state)
    {
        var hasChanged = state != currentState;
        currentState = state;
        UpdateUIForCurrentState();
        if (hasChanged)
            HandleStateTransition();
    }

    public void ShowDownloadFailed()
    {
        SetState(DownloadButtonState.ReadyToDownload);
        failureNotice.SetActive(true);
        if (IsLive && failureSound != null)
            PlayAudioHelper.PlayAudio(failureSound);
    }

    public void TriggerDownloadCompleted() => OnDownloadCompleted?.Invoke();

    public void UpdateDownloadProgress(float fraction)
    {
        if (currentState == DownloadButtonState.Downloading)
            downloadProgress.FillAmount = fraction;
    }

    public void UpdateDownloadProgress(float downloadedMB, float totalMB)
    {
        currentDownloadedMB = downloadedMB;
        totalSizeMB = totalMB;
        if (currentState != DownloadButtonState.Downloading || totalMB <= 0)
            return;

        UpdateDownloadProgress(downloadedMB / totalMB);
        UpdateDownloadLabel();
    }

    protected override void OnWake() => downloadButton.OnClick += HandleDownloadButtonClicked;

    protected abstract void TriggerDownloadRequest();

    void HandleDownloadButtonClicked()
    {
        if (currentState == DownloadButtonState.ReadyToDownload)
            SetState(DownloadButtonState.Downloading);
    }

    void HandleStateTransition()
    {
        if (currentState == DownloadButtonState.Downloaded)
            TriggerDownloadCompleted();
        else if (currentState == DownloadButtonState.Downloading)
            TriggerDownloadRequest();
    }

    void UpdateUIForCurrentState()
    {
        if (currentState == DownloadButtonState.Downloaded)
            return;

        var isReady = currentState == DownloadButtonState.ReadyToDownload;
        downloadButton.interactable = isReady;
        outline.SetActive(isReady);
        downloadOverlay.SetActive(!isReady);
        downloadProgress.Owner.SetActive(!isReady);
        failureNotice.SetActive(false);
        if (isReady)
            downloadProgress.FillAmount = 0;
        else
            UpdateDownloadLabel();
    }

    void UpdateDownloadLabel()
    {
        if (totalSizeMB > 0)
            label.Value = $"{currentDownloadedMB:F1}mb/{totalSizeMB:F1}mb";
    }
}

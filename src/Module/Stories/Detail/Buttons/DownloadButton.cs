using Pivran.Course;
using Pivran.Game.Helper;
using Pivran.Manager.Home.Story;
using Pivran.Service.Helper;
using Pivran.Tracking;
using PivranBase.Observer;

namespace Pivran.Manager.Story.Shared;

public enum DownloadButtonState { ReadyToDownload, Downloading, Downloaded }

/// <summary>Turns a tap into a download request for the detail state, and shows how the download is getting on.</summary>
public sealed class DownloadButton : Component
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
    DataStory? currentStoryData;

    public event Action? OnDownloadCompleted;

    public void SetStoryData(DataStory story) => currentStoryData = story;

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
        (currentDownloadedMB, totalSizeMB) = (downloadedMB, totalMB);
        if (currentState != DownloadButtonState.Downloading || totalMB <= 0)
            return;

        UpdateDownloadProgress(downloadedMB / totalMB);
        UpdateDownloadLabel();
    }

    protected override void OnWake() => downloadButton.OnClick += HandleDownloadButtonClicked;

    static StoryDownloadData CreateDownloadEvent(DataStory story, int id) =>
        new(story.Id, story.StoryId, $"{(int)story.Level}", story.BundleFileName, story.StoryType, GetActivityFileNames(id));

    static List<string> GetActivityFileNames(int storyId) =>
    [
        .. DataRepositoryHelper.Instance.GetActivitiesByStoryId(storyId).activities
            .Select(activity => activity.downloadPath).OfType<string>().Where(path => path != ""),
    ];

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

    void TriggerDownloadRequest()
    {
        if (currentStoryData is not { } story)
            return;

        if (!int.TryParse(story.Id, out var id))
        {
            Log.Error($"Failed to parse story ID: {story.Id}");
            ShowDownloadFailed();
            return;
        }

        ObserverManager.TriggerEvent(new ButtonChannel(TypeButton.DownloadStory, CreateDownloadEvent(story, id)));
    }
}

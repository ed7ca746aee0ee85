using Pivran.Course;
using PivranBase.Observer;

namespace Pivran.Manager.Home.AudioBook;

/// <summary>An audio book's tile on the home. While the book downloads, a shrinking cover lies over it.</summary>
public sealed class RowCellViewAudioBook : AudioBookTile, EventListener<AudioBookDownloadProgressChannel>
{
    [Scene] Image? downloadOverlay;

    /// <summary>They tell what a tap will do.</summary>
    [Scene] SceneObject? downloadSign, playSign;

    bool isDownloading;
    string? currentAudioBookId;

    public string? GetAudioBookId() => currentAudioBookId;

    public override void SetData(DataAudioBook book, IContentClickHandler? handler)
    {
        this.ObserverStopListening();
        isDownloading = false;
        downloadOverlay?.Owner.SetActive(false);
        currentAudioBookId = book.Id;
        base.SetData(book, handler);
        if (string.IsNullOrEmpty(currentAudioBookId))
            return;

        this.ObserverStartListening();
        SyncWithCurrentDownloadState();
    }

    public void UpdateDownloadProgress(float progress)
    {
        if (isDownloading)
            AnimateDownloadOverlay(progress);
    }

    public void OnMMEvent(AudioBookDownloadProgressChannel download)
    {
        if ($"{download.AudioBookID}" != currentAudioBookId)
            return;

        if (download.Status == DownloadStatus.Downloading)
            StartDownload(download.Progress);
        else if (download.Status is DownloadStatus.Success or DownloadStatus.Failed or DownloadStatus.Canceled)
            StopDownload();
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        this.ObserverStopListening();
    }

    protected override void UpdateUI(DataAudioBook book)
    {
        base.UpdateUI(book);
        ShowSign();
    }

    protected override void OnButtonClicked()
    {
        if (!isDownloading)
            base.OnButtonClicked();
    }

    void SyncWithCurrentDownloadState()
    {
        if (!int.TryParse(currentAudioBookId, out var id))
            return;

        if (AudioBookDownloadManager.Instance.GetDownloadState(id) is (DownloadStatus.Downloading, var progress))
            StartDownload(progress);
        else
            StopDownload();
    }

    void StartDownload(float progress)
    {
        if (downloadOverlay is null)
            return;

        isDownloading = true;
        button.interactable = false;
        AnimateDownloadOverlay(progress);
    }

    void StopDownload()
    {
        isDownloading = false;
        button.interactable = true;
        downloadOverlay?.Owner.SetActive(false);
        ShowSign();
    }

    void AnimateDownloadOverlay(float progress)
    {
        downloadOverlay?.FillAmount = 1 - progress;
        downloadOverlay?.Owner.SetActive(progress < 1);
    }

    void ShowSign()
    {
        downloadSign?.SetActive(currentData is { IsPlaceholder: false, IsDownloaded: false });
        playSign?.SetActive(currentData is { IsDownloaded: true });
    }
}

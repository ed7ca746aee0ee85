using Pivran.Model.EventTracking;
using Pivran.Tracking;

namespace Pivran.Course;

/// <summary>One download from its start to its clean-up, and what the host is told of it.</summary>
sealed class DownloadInfo<TId>(TId id, string contentType, bool isPriority)
{
    const string Operation = "content_download";

    public TId Id => id;
    public bool IsPriority => isPriority;
    public DownloadStatus Status { get; set; } = DownloadStatus.Downloading;
    public float Progress { get; set; }
    public CancellationTokenSource Cts { get; } = new();

    /// <summary>What was asked for last, for the report of a lost connection.</summary>
    public string? Link { get; set; } = "";

    /// <summary>Without this, the three reports of the outcome say nothing.</summary>
    public void ReportStart() => TarnelOperationTracker.Start(Operation, contentType, $"{id}");

    public void ReportSuccess() => TarnelOperationTracker.Succeed(Operation, contentType, $"{id}");

    public void ReportFailure(string? failedStep = null) =>
        TarnelOperationTracker.Fail(Operation, contentType, $"{id}", "error", "download_failed", failedStep, Progress);

    public void ReportAbandoned() =>
        TarnelOperationTracker.Fail(Operation, contentType, $"{id}", "abandoned", "canceled", null, Progress);

    public void ReportLostConnection(string module, Exception error, bool isManual) =>
        EventTrackingHelper.Instance.PushEventLostConnection(
            module, "", error.Message, $"{id}", Link, isManual ? DownloadType.Manual : DownloadType.Background);
}

/*
 * Carries out one download job and reports how it ended. Run prepares the folder, parses the
 * address and lets Fetch make up to three attempts, with ShouldRetry judging a failure while
 * attempts remain. The branches of Run hand null or an error text to HandleDownloadCompletion,
 * which records the tracking event and then calls the job's success or error callback. RetryCount
 * and FileSize are written to the job along the way and read by the tracking.
 */
using System.Net;
using Pivran.Tracking;

namespace Pivran.Support.Download;

/// <summary>One job from the moment it has a slot: its attempts, its report and its callback.</summary>
sealed class DownloadRun(ItemDownload job)
{
    const int MAX_DOWNLOAD_RETRY_ATTEMPTS = 3;

    static readonly TaggedLog log = new("[Vandrel]");
    static readonly TaggedLog retryLog = new("[ShouldRetry]");

    /// <summary>
    /// The job must arrive with InfoItem, Url and Path set; the ! operators only silence the
    /// compiler and check nothing.
    /// </summary>
    readonly string address = job.InfoItem!.Url!;
    readonly string path = job.InfoItem.Path!;

    public async Task Run()
    {
        if (CreateFolder() is { } noFolder)
        {
            HandleDownloadCompletion(noFolder);
        }
        else if (!HttpCall.TryParseUrl(address, out var url, out var invalid))
        {
            HandleDownloadCompletion(invalid);
        }
        else
        {
            // One transfer serves all attempts and is disposed only after the job's callback has
            // returned.
            using var transfer = await FileTransfer.To(path);
            HandleDownloadCompletion(await Fetch(transfer, url));
        }
    }

    /// <summary>Null, or the text of the failure.</summary>
    string? CreateFolder()
    {
        try
        {
            // GetFullPath gives a bare file name a folder, the current directory; GetDirectoryName
            // alone would yield an empty string.
            var folder = Path.GetDirectoryName(Path.GetFullPath(path))!;
            if (!Directory.Exists(folder))
            {
                Files.CreateFolder(folder);
                DebugPivran.Log(() => $"Created directory: {folder}");
            }

            return null;
        }
        catch (Exception error)
        {
            return $"Failed to create directory. Error: {error.Message}";
        }
    }

    /// <summary>Null, or the text of the last failure.</summary>
    async Task<string?> Fetch(FileTransfer transfer, Uri url)
    {
        for (var attempt = 1; ; attempt++)
        {
            // Counts repeats, not attempts: 0 during the first attempt, 2 during the third.
            job.RetryCount = attempt - 1;
            log.Info($"Starting download: {address} -> {path}");
            var result = await transfer.Fetch(url, ReportProgress);
            if (result.IsSuccess)
            {
                log.Info($"Download success: {address} -> {path}");
                return null;
            }

            if (result is { State: HttpState.Aborted, Error: { } diskError })
            {
                var step = transfer.HasOpenedFile ? "write to" : "open";
                log.Error($"Failed to {step} FileStream for {path}. Error: {diskError.Message}");
            }

            TryDeletePartialFile();
            // On the third attempt ShouldRetry is not asked. A 503 can thus run through all three
            // attempts, while a 404 ends after the first.
            if (attempt == MAX_DOWNLOAD_RETRY_ATTEMPTS || !ShouldRetry(result))
            {
                var failure = $"Download failed for {address} after {attempt} attempts. Final State: {result.State}, "
                    + $"Status: {result.Response?.Status} - {result.Response?.Reason}. Exception: {result.Error?.Message}";
                DebugPivran.LogError(() => failure);
                return failure;
            }

            log.Warning($"Download failed for {address}. Retrying attempt {attempt + 1}/{MAX_DOWNLOAD_RETRY_ATTEMPTS}");
        }
    }

    /// <summary>
    /// Sends a percentage when the size is known, 50 of 200 bytes giving 25, and the byte count
    /// otherwise. The cast to object keeps that count a boxed long; without it the conditional
    /// would turn it into a float, and a receiver that tests for float would take it for a
    /// percentage.
    /// </summary>
    void ReportProgress(long received, long total) =>
        job.ProgressCallback?.Invoke(total >= 1 ? (float)received / total * 100 : (object)received);

    bool ShouldRetry(HttpResult result)
    {
        if (result.State == HttpState.Aborted)
            return Decide(false, $"Request was aborted. Not retrying URL: {address}");

        // Without a response the request can only have failed or timed out.
        if (result.Response is not { Status: var status })
        {
            retryLog.Info($"URL: {address}, VANDREL State: {result.State}");
            return Decide(true, "VANDREL network/timeout error. Retrying.");
        }

        retryLog.Info($"URL: {address}, HTTP Status: {(HttpStatusCode)status} ({status})");
        switch (status)
        {
            case 408 or 429:
                return Decide(true, "Retriable client error. Retrying.");
            case >= 500 and <= 504:
                return Decide(true, "Server error. Retrying.");
            case 400 or 401 or (>= 403 and <= 405) or (>= 409 and <= 411) or (>= 413 and <= 417):
                return Decide(false, "Non-retriable client error. Not retrying.");
            // Codes that no case above names end here, such as 406, 412 or 505.
            default:
                retryLog.Warning($"Unhandled status code {status}. Defaulting to not retry.");
                return false;
        }

        static bool Decide(bool retry, string why)
        {
            retryLog.Info(why);
            return retry;
        }
    }

    // Callers take a file at the path as proof of success, so an older copy goes too.
    void TryDeletePartialFile()
    {
        try
        {
            if (!File.Exists(path))
                return;

            File.Delete(path);
            DebugPivran.Log(() => $"Deleted partially downloaded file: {path}");
        }
        catch (Exception error)
        {
            // Only logged, so the download's own failure is still what the job reports.
            DebugPivran.LogWarning(() => $"Failed to delete partially downloaded file {path}. Error: {error.Message}");
        }
    }

    void HandleDownloadCompletion(string? failure)
    {
        // Tracking comes first, so the job's FileSize is already filled in when a success callback
        // reads it.
        TrackDownload(failure);
        (failure is null ? job.SuccessCallback : job.ErrorCallback)?.Invoke(failure ?? path);
    }

    /// <summary>
    /// Catches exceptions itself, since one that escaped would keep HandleDownloadCompletion from
    /// calling the job's callback.
    /// </summary>
    void TrackDownload(string? failure)
    {
        try
        {
            if (failure is null && new FileInfo(path) is { Exists: true } file)
                job.FileSize = file.Length;

            // StartTimestamp must be in UTC ticks like the clock: a difference of 25,000,000 ticks
            // gives 2,500 milliseconds.
            var milliseconds = (Clock.UtcNow.Ticks - job.StartTimestamp) / TimeSpan.TicksPerMillisecond;
            EventTrackingHelper.Instance.PushEventDownloadFile(
                address, Path.GetFileName(path), job.FileSize, milliseconds, failure is null ? "success" : "fail", failure ?? "",
                job.RetryCount, job.IsPriority, statusCode: 0);
        }
        catch (Exception error)
        {
            DebugPivran.LogError(() => $"Lỗi khi track download: {error.Message}");
        }
    }
}

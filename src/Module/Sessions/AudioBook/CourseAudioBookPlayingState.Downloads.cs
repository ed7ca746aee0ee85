/*
 * Serves the player's download requests while a visit lasts. FollowDownloads ties the request
 * handler and the download manager's events to the visit's token. A request is answered directly
 * when the file is already there or the book cannot be fetched; otherwise its message id waits in
 * pendingFlutterDownloads until the manager reports that book as completed, failed or canceled,
 * and AnswerPending replies to all who wait for it.
 */
using Newtonsoft.Json.Linq;
using Pivran.Config;
using Pivran.Manager.Home.AudioBook;
using Pivran.Service.Helper;
using Pivran.Support.NativeBridge;

namespace Pivran.Course;

// The player asks for the file of a book, and is answered when that is on the device or cannot be fetched.
public sealed partial class CourseAudioBookPlayingState
{
    const string DownloadMessage = "download_audio_book";
    static readonly TaggedLog downloadLog = new("[CourseHomeAudioBookState]");
    static readonly TaggedLog homeLog = new(HomeTag);

    /// <summary>By item id, the ids of the messages that wait for its download. They outlast the visit.</summary>
    readonly Dictionary<int, List<string>> pendingFlutterDownloads = [];

    /// <summary>
    /// The response counts as a success when the error is empty, so a failure must always bring a
    /// text.
    /// </summary>
    static void SendDownloadResponseToFlutter(string messageId, string path, string error) =>
        Attempt.To($"{HomeTag} Error sending download response: ", () =>
        {
            FlutterHelper.Instance.SendToNative(messageId, DownloadMessage, new AudioBookDownloadResponse(path, error));
            homeLog.Info($"Sent download response {messageId} - Path: {path}, Error: {error}");
        });

    /// <summary>
    /// Null when the repository has no row for the id, which StartDownloadForFlutter answers with a
    /// refusal.
    /// </summary>
    static DataAudioBook? FindAudioBook(int id) => Attempt.Or(null, $"{HomeTag} Error getting audiobook by ID {id}: ", () =>
        DataRepositoryHelper.Instance.GetAudioBookById(id) is { } row
            ? DataMappingHelper.MapAudioBookItemToDataAudioBook(row)
            : null);

    static void OnAudioBookDownloadStarted(int id) =>
        downloadLog.Info($"Download started for AudioBook ID: {id}");

    static void OnAudioBookDownloadProgress(int id, int index, float progress) =>
        downloadLog.Info($"Download progress for AudioBook ID {id}: {progress:P2}");

    /// <summary>
    /// Call it once for each visit: a second call under a live token would have every event handled
    /// twice.
    /// </summary>
    void FollowDownloads(CancellationToken visit)
    {
        // Kept in a local, so that the callback below unsubscribes from the same instance.
        var downloads = AudioBookDownloadManager.Instance;
        downloads.OnDownloadStarted += OnAudioBookDownloadStarted;
        downloads.OnDownloadProgress += OnAudioBookDownloadProgress;
        downloads.OnDownloadCompleted += OnAudioBookDownloadCompleted;
        downloads.OnDownloadFailed += OnAudioBookDownloadFailed;
        downloads.OnDownloadCanceled += OnAudioBookDownloadCanceled;
        FlutterHelper.Instance.RegisterNativeRequestWithResponse(DownloadMessage, OnFlutterDownloadAudioBookRequest);
        // Must mirror the subscriptions above. A handler left out here would go on reacting after
        // the visit and keep this state in memory.
        visit.Register(() =>
        {
            downloads.OnDownloadStarted -= OnAudioBookDownloadStarted;
            downloads.OnDownloadProgress -= OnAudioBookDownloadProgress;
            downloads.OnDownloadCompleted -= OnAudioBookDownloadCompleted;
            downloads.OnDownloadFailed -= OnAudioBookDownloadFailed;
            downloads.OnDownloadCanceled -= OnAudioBookDownloadCanceled;
            FlutterHelper.Instance.UnregisterNativeRequestWithResponse(DownloadMessage, OnFlutterDownloadAudioBookRequest);
        });
    }

    void OnFlutterDownloadAudioBookRequest(string messageId, JToken? payload)
    {
        homeLog.Info($"Download request: {payload}");
        // The message id is known even when the payload cannot be read, so the player still gets
        // its answer.
        if (Read<AudioBookDownloadRequest>(payload, "download request") is not { } request)
        {
            SendDownloadResponseToFlutter(messageId, "", "Invalid request format");
            return;
        }

        homeLog.Info($"Starting download for Audio ID: {request.audio_id}, Message ID: {messageId}");
        // Not awaited; the method turns its own errors into answers to the player.
        StartDownloadForFlutter(messageId, request.audio_id, isManual: request.download_type == "manual").Forget();
    }

    async Task StartDownloadForFlutter(string messageId, int id, bool isManual)
    {
        try
        {
            // Takes no visit token, so that the end of the visit does not cancel a request before
            // it is answered.
            await Wait.Frame(CancellationToken.None);
            var book = FindAudioBook(id);
            // The order matters: the local file is looked for before the remote path, so a book
            // that is on the device is served even if it has no AudioPath.
            if (book is null)
                Refuse($"Audio book not found for ID: {id}", "Audio book not found");
            else if (GetLocalAudioPath(book) is { } path)
                SendDownloadResponseToFlutter(messageId, path, "");
            else if (string.IsNullOrEmpty(book.AudioPath))
                Refuse($"No audio path for audio book: {book.Title}", "No audio path available");
            else
                Download(book);
        }
        catch (Exception error) when (error is not OperationCanceledException)
        {
            Refuse($"Error in StartDownloadForFlutter: {error.Message}", error.Message);
        }

        void Refuse(string logged, string error)
        {
            homeLog.Error(logged);
            SendDownloadResponseToFlutter(messageId, "", error);
        }

        void Download(DataAudioBook book)
        {
            var url = CourseInstallConfig.GetFullAudioUrl(book.AudioPath);
            homeLog.Info($"Downloading {book.Title} from {url}");
            // Keeps a list that is already there: two requests for book 7 share one entry with two
            // message ids. The id is entered before the download starts, so that an event raised
            // during the call finds it.
            pendingFlutterDownloads.TryAdd(id, []);
            pendingFlutterDownloads[id].Add(messageId);
            AudioBookDownloadManager.Instance.StartDownloadAudioBook(id, 0, [url], isPriority: true, isManual);
        }
    }

    void OnAudioBookDownloadCompleted(int id, int index, List<string> paths)
    {
        downloadLog.Info($"Download completed for AudioBook ID: {id}");
        UpdateAudioBookDownloadedStatus(id, true);
        // Download asks for a single address, so the first path is the file. An empty list gives
        // "", which is answered as an error.
        var path = paths.FirstOrDefault("");
        AnswerPending(id, path, path == "" ? "No files downloaded" : "");
    }

    void OnAudioBookDownloadFailed(int id, string error)
    {
        downloadLog.Error($"Download failed for AudioBook ID {id}: {error}");
        UpdateAudioBookDownloadedStatus(id, false);
        AnswerPending(id, "", error);
    }

    /// <summary>
    /// The player hears of a cancellation as an error; without this its messages would stay
    /// unanswered.
    /// </summary>
    void OnAudioBookDownloadCanceled(int id)
    {
        downloadLog.Info($"Download canceled for AudioBook ID: {id}");
        UpdateAudioBookDownloadedStatus(id, false);
        AnswerPending(id, "", "Download canceled");
    }

    /// <summary>
    /// The list is keyed by text, so 7 is sought as "7". A book that is not in it is passed over.
    /// </summary>
    void UpdateAudioBookDownloadedStatus(int id, bool isDownloaded) => AudioBooks.GetById($"{id}")?.IsDownloaded = isDownloaded;

    /// <summary>
    /// Taking the entry out while reading it means that a second event for the same book does not
    /// answer the same messages again. A download that no message waits for has no entry and sends
    /// nothing.
    /// </summary>
    void AnswerPending(int id, string path, string error)
    {
        if (pendingFlutterDownloads.Remove(id, out var messageIds))
            messageIds.ForEach(messageId => SendDownloadResponseToFlutter(messageId, path, error));
    }
}

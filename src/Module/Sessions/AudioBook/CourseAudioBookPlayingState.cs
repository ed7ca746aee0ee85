using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Pivran.Config;
using Pivran.Data;
using Pivran.Game.SyncSystem.Helpers;
using Pivran.Manager.Home.AudioBook;
using Pivran.Manager.Home.Downloaded;
using Pivran.Support;
using Pivran.Support.NativeBridge;
using Pivran.Support.NativeBridge.Events;
using Pivran.User;
using PivranBase.Observer;

namespace Pivran.Course;

public sealed record AudioPlayingDependency(CourseDataManager CourseDataManager);

/// <summary>
/// Waits, without a screen, while the host's player is open: hands it the playlist, fetches the files that it asks for,
/// records what it reports, and returns to where the child came from when it closes.
/// </summary>
public sealed partial class CourseAudioBookPlayingState : ContentState, EventListener<DeepLinkCleanupEvent>
{
    const string HomeTag = "[HomeAudioBookState]";

    AudioPlayingDependency dependency;

    /// <summary>Ends the return that a close has begun. A deep link cancels it before the visit is over.</summary>
    CancellationTokenSource? transitionCancellationTokenSource;

    AudioBookRepository AudioBooks => dependency.CourseDataManager.AudioBookRepository;

    public override void SetUp(object data) => dependency = (AudioPlayingDependency)data;

    protected override Task Visit(object? data, CancellationToken visit)
    {
        log.Info("OnEnter - Entering state");
        RememberOrigin(data, StateName.HomeAudioBook);
        var chosen = (data as AudioBookPlayingEntry)?.AudioBookData ?? (data is null ? null : Expect<DataAudioBook>(data));
        transitionCancellationTokenSource = CancellationTokenSource.CreateLinkedTokenSource(visit);
        FollowDownloads(visit);
        Handle("update_favorite_audio_book", HandleFlutterUpdateFavoriteAudioBook, visit);
        Handle("start_audio_book", HandleFlutterStartAudioBook, visit);
        Handle("end_audio_book", HandleFlutterEndAudioBook, visit);
        Handle("close_audio_book", HandleFlutterCloseAudioBook, visit);
        ListenDuring<DeepLinkCleanupEvent>(visit, this);
        return SendDataToFlutter(chosen, visit);
    }

    protected override void ResetState()
    {
        log.Info("OnExit - Exiting state");
        transitionCancellationTokenSource?.Dispose();
        transitionCancellationTokenSource = null;
        eventQueue.Clear();
    }

    public override bool HasToLoad(object? data) => false;

    public void OnMMEvent(DeepLinkCleanupEvent deepLink)
    {
        log.Info("Received DeepLinkCleanupEvent, cleaning up");
        transitionCancellationTokenSource?.Cancel();
        eventQueue.Clear();
    }

    static void Handle(string type, Action<JToken?> handler, CancellationToken visit)
    {
        FlutterHelper.Instance.RegisterNativeRequest(type, handler);
        visit.Register(() => FlutterHelper.Instance.UnregisterNativeRequest(type, handler));
    }

    /// <summary>The payload as its record; or null, after an error line that names it.</summary>
    static T? Read<T>(JToken? payload, string name) where T : class
    {
        try
        {
            if (payload is JObject)
                return payload.ToObject<T>();
        }
        catch (Exception error) when (error is JsonException or ArgumentException or OverflowException)
        {
            homeLog.Info(error.Message);
        }

        homeLog.Error($"Failed to parse {name}");
        return null;
    }

    /// <summary>Null unless the book counts as downloaded and its file is there.</summary>
    static string? GetLocalAudioPath(DataAudioBook book) =>
        book.IsDownloaded && DownloadedFiles.AudioOf(book.AudioPath) is { } path && File.Exists(path) ? path : null;

    static AudioBookPlaylistItem PlaylistItem(DataAudioBook book) => new(
        int.Parse(book.Id), book.Title, book.TotalDuration, book.Content, GetLocalAudioPath(book), localThumbPath: null,
        CourseInstallConfig.GetFullAudioBookThumbUrl(book.ThumbnailUrl), (int)book.Level, book.CategoryId, book.AudioBookId,
        book.IsFavorite);

    async Task SendDataToFlutter(DataAudioBook? chosen, CancellationToken visit)
    {
        var level = SyncAudioHelper.Instance.GetCurrentLevel();
        var books = await AudioBooks.GetAudioBooksByPageAsync(UserData.ProfileID, level, null, null, visit);
        visit.ThrowIfCancellationRequested();
        var data = new AudioBookData(chosen is null ? null : int.Parse(chosen.Id), books.ConvertAll(PlaylistItem), level);
        DebugPivran.Log(() =>
            $"Sending audio book data - Selected ID: {data.audio_selected_id}, Playlist Count: {data.playlist.Count}");
        FlutterHelper.Instance.SendToNative("audio_book", data);
    }

    void HandleFlutterCloseAudioBook(JToken? payload) =>
        DelayedStateTransitionAsync(transitionCancellationTokenSource!.Token).Forget();

    async Task DelayedStateTransitionAsync(CancellationToken transition)
    {
        try
        {
            await Wait.Frame(transition);
            transition.ThrowIfCancellationRequested();
        }
        catch (OperationCanceledException)
        {
            log.Info("Delayed state transition cancelled.");
            return;
        }

        ProcessQueuedEvents();
        GoBack();
    }
}

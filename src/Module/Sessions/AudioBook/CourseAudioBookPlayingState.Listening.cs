using Newtonsoft.Json.Linq;
using Pivran.Event;
using Pivran.Game.SyncSystem.Helpers;
using Pivran.Model.EventTracking;
using Pivran.Tracking;
using static Pivran.Config.StaticStorage.CourseInstall;
using Analytics = Pivran.Model.EventTracking;

namespace Pivran.Course;

public enum AudioBookEventType { End, Close }

public readonly record struct QueuedAudioBookEvent(AudioBookEventType EventType, JToken? Payload);

// What the player reports. Favourites and starts count at once, ends only when the player closes.
public sealed partial class CourseAudioBookPlayingState
{
    readonly Queue<QueuedAudioBookEvent> eventQueue = [];

    double timeStartLearn;

    void HandleFlutterUpdateFavoriteAudioBook(JToken? payload)
    {
        if (Read<AudioBookFavoritePayload>(payload, "AudioBook favorite payload") is not { } favorite)
            return;

        var id = $"{favorite.Id}";
        var audioBookId = $"{favorite.AudioBookId}";
        SyncAudioHelper.Instance.SetFavorite(audioBookId, favorite.Value);
        EventTrackingHelper.Instance.PushEventClickFavorite(favorite.Value, LessonType.Audiobooks,
            $"{favorite.LevelId}", $"{favorite.CategoryId ?? 0}", id, audioBookId, DefaultCourseId,
            contentType: FreeOrPaid(favorite.IsPaidLesson));

        var cached = AudioBooks.GetById(id);
        cached?.IsFavorite = favorite.Value;
        AudioBooks.NotifyDataChanged(id);
        DebugPivran.Log(() => $"Update {(cached is null ? "" : "Local ")}Audio Book with lesson id: {id}, "
            + $"audiobook id: {audioBookId}, with value: {favorite.Value}");
    }

    void HandleFlutterStartAudioBook(JToken? payload)
    {
        if (Read<StartAudioBookPayload>(payload, "Start AudioBook payload") is not { } start)
            return;

        log.Info($"Start Audio Book {start.ItemId}");
        timeStartLearn = Clock.RealTime;
        EventTrackingHelper.Instance.PushEventLearnStart(EventValue.Source, LessonType.Audiobooks,
            $"{start.LevelId}", start.CategoryId, start.Id, start.ItemId, null, start.Total, DefaultCourseId,
            contentType: FreeOrPaid(start.IsPaidLesson));
    }

    static Analytics.ContentType FreeOrPaid(bool isPaid) => isPaid ? Analytics.ContentType.Paid : Analytics.ContentType.Free;

    void HandleFlutterEndAudioBook(JToken? payload)
    {
        log.Info("Queueing End Audio Book event.");
        eventQueue.Enqueue(new(AudioBookEventType.End, payload));
    }

    void ProcessQueuedEvents()
    {
        while (eventQueue.TryDequeue(out var queued))
        {
            if (queued.EventType == AudioBookEventType.End)
                Log.Guard(() => ProcessEndAudioBookEvent(queued.Payload));
        }
    }

    void ProcessEndAudioBookEvent(JToken? payload)
    {
        if (Read<EndAudioBookPayload>(payload, "End AudioBook payload") is not { } end)
            return;

        EventTrackingHelper.Instance.PushEventLearn(EventValue.Source, LessonType.Audiobooks,
            $"{end.LevelId}", end.CategoryId, end.Id, end.ItemId, null, end.Total, end.Finished, end.Completed,
            (int)Math.Round(Clock.RealTime - timeStartLearn), DefaultCourseId, contentType: FreeOrPaid(end.IsPaidLesson));
        if (string.IsNullOrEmpty(end.ItemId))
            return;

        var wasCompleted = SyncAudioHelper.Instance.IsAudioBookFullyCompleted(end.ItemId);
        var reachedEnd = end.Completed == 100;
        if (reachedEnd && !wasCompleted)
            Complete(end.ItemId, end.Id);
        log.Info($"Audio Book {end.ItemId} wasCompleted={wasCompleted}, reachedEnd={reachedEnd}, final={reachedEnd || wasCompleted}");
    }

    void Complete(string audioBookId, string? id) => ProgressWriter.Store(() =>
    {
        SyncAudioHelper.Instance.CompleteListening(audioBookId);
        ProgressWriter.WhenStored(() => ShowCompleted(id));
    });

    void ShowCompleted(string? id)
    {
        if (AudioBooks.GetById(id) is not { IsCompleted: false } cached)
            return;

        cached.IsCompleted = true;
        AudioBooks.NotifyDataChanged(cached.Id);
        log.Info($"Updated cached state to {cached.IsCompleted} (lessonId: {id}).");
    }
}

using Pivran.Config;
using Pivran.Data;
using Pivran.Diagnostics;
using Pivran.Event;
using Pivran.Game.Helper;
using Pivran.Game.SyncSystem.Helpers;
using Pivran.Manager.Home.Video;
using Pivran.Manager.Story.Shared;
using Pivran.Manager.Video;
using Pivran.Support;
using Pivran.Support.NativeBridge.Events;
using Pivran.Tracking;
using PivranBase.Observer;
using Analytics = Pivran.Model.EventTracking;

namespace Pivran.Course;

public sealed record VideoPlayingDependency(CourseDataManager CourseDataManager);

/// <summary>Plays one video. When the child closes it, it records what was watched and returns to where it came from.</summary>
public sealed class VideoPlayingState : ContentState, EventListener<ButtonChannel>, EventListener<DeepLinkCleanupEvent>
{
    const string Template = "VideoActivity", AssetGroup = "video";

    CourseDataManager courseDataManager;
    VideoPlayingScreenController? screenController;
    DataVideo? dataVideo;
    TarnelOperationScope? contentOpenOperation;

    public override void SetUp(object data) => courseDataManager = ((VideoPlayingDependency)data).CourseDataManager;

    public void OnMMEvent(ButtonChannel button)
    {
        if (button is not { TypeOfButton: TypeButton.BackToHomeVideoFromVideoPlaying, Data: VideoPlaybackData playback })
            return;

        // The way back stays open, whatever becomes of the record.
        if (dataVideo is { } video)
            Log.Guard(() => Record(video, playback));
        Discard(ref screenController);
        GoBack();
    }

    public void OnMMEvent(DeepLinkCleanupEvent deepLink)
    {
        log.Info("Cleaning up the video screen for a deep link");
        Log.Guard(OnTakenAway);
        Discard(ref screenController);
        this.ObserverStopListening<DeepLinkCleanupEvent>();
    }

    protected override Task Visit(object? data, CancellationToken visit)
    {
        RememberOrigin(data, HomeConfig.VideoHome);
        dataVideo = (data as VideoPlayingFromSearchData)?.VideoData ?? Expect<DataVideo>(data);
        OstrelErrorContext.SetContent("video", dataVideo?.Id, null);
        contentOpenOperation?.Abandon("restarted");
        var opening = contentOpenOperation = TarnelOperationScope.Start("content_open", "video", dataVideo?.Id);
        ListenDuring<ButtonChannel>(visit, this);
        ListenDuring<DeepLinkCleanupEvent>(visit, this);
        return Transition.Behind(() => ShowScreen(opening, visit), visit);
    }

    protected override void OnTakenAway()
    {
        if (screenController is { ControlBar.Playback: var playback } && dataVideo is { } video)
            Record(video, playback);
    }

    protected override void ResetState()
    {
        contentOpenOperation?.Abandon("exit_state");
        contentOpenOperation = null;
        OstrelErrorContext.ClearContent();
        Discard(ref screenController);
    }

    async Task ShowScreen(TarnelOperationScope opening, CancellationToken visit)
    {
        if (dataVideo is not { } video)
        {
            opening.Fail("error", "no_video_item");
            GiveUp(OpenFailure.Other);
            return;
        }

        try
        {
            await AddressableHelper.Instance.FetchGroupIfMissing(AssetGroup, visit);
            screenController = await CreateScreen<VideoPlayingScreenController>(Template, visit);
        }
        catch (AssetException failure)
        {
            opening.Fail("error", "load_video_prefab_failed", Template);
            throw new OpenFailedException(OpenFailure.FilmNotAvailable, "The video player cannot be loaded.", failure);
        }

        // A film that ran to its end counts at once: the window may well be closed before the screen is.
        var bar = screenController.ControlBar;
        bar.ReachedEnd += () => Log.Guard(() => MarkIfWatched(video, bar.MaxWatchedTime));
        Screens.ShowScreen(screenController, new VideoPlayingScreenData { VideoData = video, OriginState = Origin });
        opening.Succeed();
    }

    void Record(DataVideo video, VideoPlaybackData playback)
    {
        var (total, finished) = (video.TotalDuration, (int)playback.MaxWatchedTime);
        var isWatched = IsWatched(video, playback.MaxWatchedTime);
        var completed = total > 0 ? (int)(playback.MaxWatchedTime / total * 100) : isWatched ? 100 : 0;
        EventTrackingHelper.Instance.PushEventLearn(
            EventValue.Source, Analytics.LessonType.Videos, levelId: null, video.TopicId, video.Id, video.Id, storyType: null,
            total, finished, completed, (int)playback.TimeSpent, StoryEvent.CourseOf(TYPE_PLAY_STORY.STORY_MAIN),
            contentType: video.FreeOrPaid);

        log.Info($"Video Completed: {isWatched}, Max watched time: {playback.MaxWatchedTime}");
        MarkIfWatched(video, playback.MaxWatchedTime);
    }

    /// <summary>A server may state no length, or one that is rounded up.</summary>
    bool IsWatched(DataVideo video, double maxWatchedTime) => screenController is { ControlBar.HasReachedEnd: true }
        || (video.TotalDuration > 0 && (int)maxWatchedTime >= video.TotalDuration);

    void MarkIfWatched(DataVideo video, double maxWatchedTime)
    {
        if (!IsWatched(video, maxWatchedTime) || SyncVideoHelper.Instance.IsVideoFullyCompleted(video.Id))
            return;

        ProgressWriter.Store(() =>
        {
            SyncVideoHelper.Instance.CompleteWatching(video.Id);
            ProgressWriter.WhenStored(() =>
            {
                video.IsCompleted = true;
                courseDataManager.VideoRepository.NotifyDataChanged(video.Id);
            });
        });
    }
}

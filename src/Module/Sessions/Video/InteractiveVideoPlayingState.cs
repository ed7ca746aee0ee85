/*
 * Plays the game of one interactive video and reports what happens in it. Visit notes the origin,
 * unpacks the video, subscribes to the channels and runs LaunchAsync behind a transition, which
 * creates the game and gives it its data last. While the game runs, its messages become tracking
 * events, or a reason stored in the failure field. That reason has no effect until the game
 * closes: HandleCloseGame then gives up with it, or goes back if there is none. The end of the
 * game takes the same way out.
 */
using Pivran.Config;
using Pivran.Diagnostics;
using Pivran.Event;
using Pivran.Game.SyncSystem.Helpers;
using Pivran.Manager;
using Pivran.Manager.Home.Video;
using Pivran.Manager.Story.Shared;
using Pivran.Model.Game.Play;
using Pivran.Support;
using Pivran.Tracking;
using PivranBase.Observer;
using Analytics = Pivran.Model.EventTracking;

namespace Pivran.Course;

public sealed record InteractiveVideoPlayingDependency(GameConfigSO GameConfigSO);

/// <summary>Runs the game that plays one interactive video, records how it ended, and returns to where it came from.</summary>
public sealed class InteractiveVideoPlayingState
    : GamePlayState, EventListener<InteractiveTrackingChannel>, EventListener<InteractiveVideoFailedChannel>
{
    readonly CreateGameHandel createGameHandel = new();

    GameConfigSO gameConfigSO;
    DataInteractiveVideo currentVideo;
    double activityStartRealtime;

    /// <summary>Set when it is not the child who closes the game.</summary>
    OpenFailure? failure;

    protected override string FailureText => $"[{LogName}] Mở game lỗi: ";

    protected override string LogName => nameof(InteractiveVideoPlayingState);

    static EventTrackingHelper Tracking => EventTrackingHelper.Instance;

    Analytics.ContentType CurrentContentType => currentVideo.FreeOrPaid;

    public override void SetUp(object data) => gameConfigSO = ((InteractiveVideoPlayingDependency)data).GameConfigSO;

    public void OnMMEvent(InteractiveTrackingChannel happened)
    {
        var id = currentVideo.Id;
        var order = happened.QuestionOrder;
        // Every event carries the video's id and the question data that its type needs. A type
        // without a case sends nothing.
        switch (happened.Type)
        {
            case InteractiveTrackingEventType.QuestionView:
                // The time is that of handling the message, in UTC milliseconds since the Unix
                // epoch.
                Tracking.PushEventInteractiveQuestionView(id, order, Clock.UtcNow.ToUnixTimeMilliseconds());
                break;
            case InteractiveTrackingEventType.AnswerSelect:
                Tracking.PushEventInteractiveAnswerSelect(
                    id, order, happened.OptionId, happened.IsCorrect, happened.AnswerSource);
                break;
            case InteractiveTrackingEventType.QuestionTimeout:
                Tracking.PushEventInteractiveQuestionTimeout(id, order, happened.WaitTimeSeconds);
                break;
            case InteractiveTrackingEventType.VideoComplete:
                Tracking.PushEventLifeSkillsVideoComplete(id, happened.QuestionsSeen, happened.QuestionsAnswered);
                break;
        }
    }

    /// <summary>
    /// Only stores the reason, since the game is still open. HandleCloseGame reads it later.
    /// </summary>
    public void OnMMEvent(InteractiveVideoFailedChannel failed) =>
        failure = failed.IsDecoderMissing ? OpenFailure.NoDecoder : OpenFailure.FilmNotAvailable;

    protected override Task Visit(object? data, CancellationToken visit)
    {
        log.Info("OnEnter");
        // Comes before the check of the data, so the origin is known even when the visit is
        // refused.
        RememberOrigin(data, HomeConfig.VideoHome);
        // The state can be visited again, and a reason left from the last video would make
        // HandleCloseGame give up on this one.
        failure = null;
        // The video comes bare or wrapped by a search. A wrapper without a video falls back to the
        // wrapper itself, which is no DataInteractiveVideo and is refused like null.
        if (((data as InteractiveVideoPlayingFromSearchData)?.VideoData ?? data) is not DataInteractiveVideo video)
        {
            log.Error("Dữ liệu vào state không phải DataInteractiveVideo, quay về tab Video.");
            GiveUp(OpenFailure.Other);
            return Task.CompletedTask;
        }

        // Must be set before the subscriptions below, because the tracking handler reads its id.
        currentVideo = video;
        var gameName = createGameHandel.ResolveGameName(gameConfigSO, video.GameId);
        GameBugContext.Set(video.GameId, gameName, video.Id, video.Id, "life_skills_video");
        ListenDuring<EventChannel>(visit, this);
        ListenDuring<InteractiveTrackingChannel>(visit, this);
        ListenDuring<InteractiveVideoFailedChannel>(visit, this);
        return Transition.Behind(() => LaunchAsync(visit), visit);
    }

    protected override Task HandleEndGame(CancellationToken visit)
    {
        // One video is the whole lesson, so there is no next activity to lead to.
        HandleCloseGame();
        return Task.CompletedTask;
    }

    protected override void HandleCloseGame()
    {
        if (failure is { } reason)
            GiveUp(reason);
        else
            GoBack();
    }

    protected override void StoreActivity()
    {
        // The callbacks below may run later, when another visit has replaced currentVideo. The
        // local keeps them on the video that was finished.
        var video = currentVideo;
        ProgressWriter.Store(() =>
        {
            // A video that already counts as completed is not written a second time.
            if (!SyncVideoHelper.Instance.IsVideoFullyCompleted(video.Id))
                SyncVideoHelper.Instance.CompleteWatching(video.Id);
            // The flag in memory is left to this callback and not set at once, so that it follows
            // the stored progress.
            ProgressWriter.WhenStored(() => video.IsCompleted = true);
        });
        log.Info($"Hoàn thành bộ id={video.Id}");
    }

    protected override void ReportActivity(int completed, LessonEndGameData? result)
    {
        var video = currentVideo;
        var timeSpent = SecondsSince(activityStartRealtime);
        var courseId = StoryEvent.CourseOf(TYPE_PLAY_STORY.STORY_MAIN);
        // The video counts as activity 1 of 1. Its ending therefore sends two events, one for the
        // activity and one for the lesson, with the same time and completion.
        Tracking.PushEventLearnActivity(
            EventValue.Source, Analytics.LessonType.Videos, levelId: null, categoryId: null, video.Id, itemId: null,
            $"{video.GameId}", activityOrder: 1, completed, scores: null, video.Id, totalActivities: 1, timeSpent, courseId,
            contentType: CurrentContentType);
        // The division is between integers: a completed of 100 gives 1 finished, while 99 or less
        // gives 0.
        Tracking.PushEventLearn(
            EventValue.Source, Analytics.LessonType.Videos, levelId: null, categoryId: null, video.Id, itemId: null,
            storyType: null, total: 1, finished: completed / 100, completed, timeSpent, courseId, contentType: CurrentContentType);
        if (completed == 0)
            log.Info($"Thoát giữa chừng bộ id={video.Id}, không ghi hoàn thành");
    }

    async Task LaunchAsync(CancellationToken visit)
    {
        var video = currentVideo;
        await ShowShell(visit);
        // A null game becomes an exception that carries FilmNotAvailable, so the failure keeps its
        // reason on the way up.
        var game = await createGameHandel.CreateGame(gameConfigSO, video.GameId, visit)
            ?? throw new OpenFailedException(
                OpenFailure.FilmNotAvailable,
                $"Không tạo được game {video.GameId}: thiếu trong danh sách game hoặc tải lỗi.");

        // Before the game has its data: it may close itself at once.
        Play(game);
        // Taken after the game is created, so the time spent leaves out the loading. It must be
        // set before SetData, since a game that closes at once is reported with it.
        activityStartRealtime = Clock.RealTime;
        Tracking.PushEventLearnActivityStart(
            EventValue.Source, Analytics.LessonType.Videos, levelId: null, categoryId: null, video.Id, itemId: null,
            $"{video.GameId}", activityOrder: 1, video.Id, totalActivities: 1, contentType: CurrentContentType);
        // An id that is no number gives a DatasetId of 0, while tracking and progress go on using
        // the text.
        game.Require<GameManager>().SetData(new InteractiveVideoLaunchData
        {
            DatasetId = int.TryParse(video.Id, out var id) ? id : 0,
            GameId = video.GameId,
            SeriesId = video.SeriesId,
            ContentPath = video.ContentPath,
        });
    }
}

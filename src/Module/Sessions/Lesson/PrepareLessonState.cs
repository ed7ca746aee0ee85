using Pivran.DataRepository;
using Pivran.Diagnostics;
using Pivran.Game.SyncSystem.Helpers;
using Pivran.Manager;
using Pivran.Service.Helper;
using Pivran.Tracking;
using Pivran.UI.Lesson;

namespace Pivran.Course;

public sealed record PrepareLessonDependency(Camera MainCamera, GameConfigSO GameConfigSO);

/// <summary>
/// Opens one activity of a lesson behind the transition view: a game goes on to the learning state, a story to its detail
/// state. What does not open leads back to the map, with a message.
/// </summary>
public sealed class PrepareLessonState : ContentState
{
    PrepareLessonDependency dependency;

    /// <summary>Only the map's own request carries it; it serves the rest of that lesson too.</summary>
    ILessonMap? mapLessonController;
    TarnelOperationScope? contentOpenOperation;

    public override void SetUp(object data) => dependency = (PrepareLessonDependency)data;

    protected override Task Visit(object? data, CancellationToken visit) =>
        Transition.Behind(() => Prepare(Expect<PrepareLearningLesson>(data), visit), visit);

    int ChoosePosition(PrepareLearningLesson request)
    {
        var (position, count) = (request.ActivityIndexSelected, request.LessonActivities.activities.Count);
        if (position == -1)
        {
            var isCompleted = SyncLessonHelper.Instance.IsLessonFullyCompleted($"{request.LessonID}");
            position = isCompleted ? 0 : request.LessonActivities.currentIndex;
        }

        if (position >= 0 && position < count)
            return position;

        log.Warning($"activityIndexSelected không hợp lệ: {position}, activities count: {count}. Điều chỉnh về 0.");
        return 0;
    }

    async Task Prepare(PrepareLearningLesson request, CancellationToken visit)
    {
        OstrelErrorContext.SetContent("lesson", $"{request.LessonID}");
        mapLessonController = request.MapLessonController ?? mapLessonController;
        var activities = request.LessonActivities.activities;
        var position = ChoosePosition(request);
        var activity = activities.ElementAtOrDefault(position)
            ?? throw new InvalidDataException($"Lesson {request.LessonID} has no activity.");
        var lesson = new LearningLesson(
            request.LessonID, request.LessonIndex, activities, activity.id, position, null, mapLessonController, GameID: 0);
        if (activity.IsStoryActivity())
            OpenStory(lesson, activity);
        else
            await OpenGame(lesson, activity, visit);
        LessonActivityResult.ReportStart(lesson, activity.gameId);
    }

    void OpenStory(LearningLesson lesson, ActivityItem activity)
    {
        GameBugContext.Clear();
        var story = LessonStory.ConvertActivityItemToStoryData(activity)
            ?? throw new InvalidDataException($"Activity {activity.id} names a story that cannot be read.");
        Go(StateName.StoryDetail, new StoryDetailFromLessonPrepareData(story, lesson));
    }

    async Task OpenGame(LearningLesson lesson, ActivityItem activity, CancellationToken visit)
    {
        contentOpenOperation?.Abandon("restarted");
        var opening = contentOpenOperation =
            TarnelOperationScope.Start("content_open", "lesson", $"{lesson.LessonID}", $"lesson_{lesson.LessonID}_{activity.id}");
        var loader = new ActivityLoader(dependency.GameConfigSO, dependency.MainCamera, ActivityFolders.OfLessons);
        GameBugContext.Set(
            activity.gameId, loader.NameOf(activity.gameId), $"{activity.id}", $"{lesson.LessonID}", "lesson",
            lesson.ActivityIndex);

        // A popup that comes from here on is the game's.
        Popups?.DismissOrdinaryPopups();
        SceneObject game;
        try
        {
            game = await loader.Start(activity, visit);
        }
        catch (OpenFailedException failure) when (failure.Reason == OpenFailure.DamagedLesson)
        {
            opening.Fail("error", failure.InnerException!.GetType().Name, "prepare_game");
            ForgetDownload(lesson);
            throw;
        }
        catch (OpenFailedException)
        {
            opening.Fail("error", "create_game_failed", "create_game");
            throw;
        }

        opening.Succeed();
        HandOver(StateName.LessonPrepareData, lesson with { GamePlayObject = game, GameID = activity.gameId }, StateStatus.Finish);
    }

    /// <summary>The next tap on the lesson fetches what is missing or damaged.</summary>
    static void ForgetDownload(LearningLesson lesson)
    {
        DataRepositoryHelper.Instance.UpdateDownloadStatus(ContentType.Lesson, lesson.LessonID, false);
        lesson.MapLessonController?.GetLessonItemData(lesson.LessonIndex)?.Downloaded = false;
    }

    protected override void GoBack()
    {
        GameBugContext.Clear();
        Go(StateName.HomeLesson);
    }
}

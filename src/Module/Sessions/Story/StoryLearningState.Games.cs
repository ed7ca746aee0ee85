using Pivran.DataRepository;
using Pivran.Diagnostics;
using Pivran.Event;
using Pivran.Game.SyncSystem.Interfaces;
using Pivran.Manager.Story.Shared;
using Pivran.Model.EventTracking;
using Pivran.Service.Helper;
using Pivran.Tracking;

namespace Pivran.Course;

// The play mode. Its counters outlive a trip to the list of activities.
public sealed partial class StoryLearningState
{
    int storyID;
    int seletedIndexActivity, amountActivity;
    ActivityItem runningActivity;
    List<int> activitiesPlayedThisSession = [];

    /// <summary>The activity that was finished last completed the whole story.</summary>
    bool isShowCup;

    double timeStartLearn;

    IStoryLearningHelper Recorder => StoryLearningHelperProvider.GetHelper(typePlayStory);

    bool IsLastActivity => seletedIndexActivity >= amountActivity - 1;

    /// <summary>Records the activity before the celebration, because the program may be closed during it.</summary>
    protected override void OnGameFinished() => RecordActivity();

    protected override async Task HandleEndGame(LessonEndGameData? result, CancellationToken visit)
    {
        PushEventLearnActivity(completed: 100);
        var activities = ReadActivities().activities;
        if (IsLastActivity)
        {
            GotoStoryDetail(new StoryEndData(
                $"{storyID}", "", StoryMode.Playing, isShowCup, seletedIndexActivity + 1, amountActivity,
                Recorder.AreAllActivitiesCompleted($"{storyID}", activities), playedActivities: activitiesPlayedThisSession));
            return;
        }

        await LeadToNextActivity(activities, seletedIndexActivity, visit);
        await CreateGameByIndexActivity(activities, seletedIndexActivity + 1, visit);
    }

    protected override void HandleCloseGame()
    {
        PushEventLearnActivity(completed: 0);
        GotoListActivity();
    }

    void GotoListActivity()
    {
        var isFromReadingChallenge = typePlayStory == TYPE_PLAY_STORY.STORY_READING_CHALLENGE;
        Go(StateName.StoryListActivity,
            new StoryListActivityData(storyID, dataStory.Title, isShowCup, isFromReadingChallenge, activitiesPlayedThisSession));
    }

    LessonActivities ReadActivities() =>
        DataRepositoryHelper.Instance.GetActivitiesByStoryId(storyID, StoryEvent.CourseOf(typePlayStory));

    /// <summary>Begins at the activity that the child has come to, and after the last one at the first again.</summary>
    Task StartPlaying(CancellationToken visit)
    {
        if (!int.TryParse(dataStory.Id, out storyID) || storyID == 0)
        {
            DebugPivran.LogError(() => "Not Try Parse");
            GotoStoryDetail(OpenFailure.OtherInStory);
            return Task.CompletedTask;
        }

        var story = ReadActivities();
        activitiesPlayedThisSession = [];
        isShowCup = false;
        amountActivity = story.activities.Count;
        StoryEvent.PushEventLearnStoriesTaskStart(StoryMode.Playing, dataStory, amountActivity);
        return CreateGameByIndexActivity(story.activities, story.currentIndex < amountActivity ? story.currentIndex : 0, visit);
    }

    async Task CreateGameByIndexActivity(List<ActivityItem> activities, int position, CancellationToken visit)
    {
        if (activities.ElementAtOrDefault(position) is not { } activity)
        {
            DebugPivran.LogError(() => $"[{LogName}] Story {storyID} has no activity at position {position}");
            GotoStoryDetail(OpenFailure.OtherInStory);
            return;
        }

        var loader = new ActivityLoader(dependency.GameConfigSO, dependency.MainCamera, ActivityFolders.OfStories);
        runningActivity = activity;
        seletedIndexActivity = position;
        timeStartLearn = Clock.RealTime;
        GameBugContext.Set(activity.gameId, loader.NameOf(activity.gameId), $"{activity.id}", $"{storyID}", "story", position);
        PushEventLearnActivityStart();
        await Transition.Behind(() => CreateGame(loader, visit), visit);
    }

    async Task CreateGame(ActivityLoader loader, CancellationToken visit)
    {
        try
        {
            await ShowShell(visit);
            if (await loader.Start(runningActivity, visit) is { } game)
                Play(game);
            else if (!visit.IsCancellationRequested)
                GotoStoryDetail(OpenFailure.GameNotAvailable);
        }
        catch (Exception failure) when (!visit.IsCancellationRequested)
        {
            Log.Exception(failure);
            GotoStoryDetail(OpenFailure.DamagedDownload);
        }
    }

    void RecordActivity()
    {
        var (id, activityId) = ($"{storyID}", runningActivity.id);
        if (!activitiesPlayedThisSession.Contains(activityId))
            activitiesPlayedThisSession.Add(activityId);

        var wasComplete = StoryTasks.Read(Recorder, id).AreAllDone;
        if (!Recorder.IsLessonCompleted(id) && !Recorder.IsActivityCompleted(id, activityId))
        {
            Recorder.CompleteActivity(id, activityId);
            if (IsLastActivity)
                Recorder.CompletePracticing(id);
        }

        isShowCup = !wasComplete && StoryTasks.Read(Recorder, id).AreAllDone;
    }

    void PushEventLearnActivityStart()
    {
        var item = StoryEvent.GetStoryEventData(dataStory);
        EventTrackingHelper.Instance.PushEventLearnActivityStart(
            EventValue.Source, LessonType.Stories, item.LevelID, item.CategoryID, item.LessonID, item.ItemID,
            $"{runningActivity.gameId}", seletedIndexActivity, $"{runningActivity.id}", amountActivity,
            contentType: item.ContentType);
    }

    void PushEventLearnActivity(int completed)
    {
        var item = StoryEvent.GetStoryEventData(dataStory);
        var (timeSpent, courseId) = (SecondsSince(timeStartLearn), StoryEvent.CourseOf(typePlayStory));
        EventTrackingHelper.Instance.PushEventLearnActivity(
            EventValue.Source, LessonType.Stories, item.LevelID, item.CategoryID, item.LessonID, item.ItemID,
            $"{runningActivity.gameId}", seletedIndexActivity, completed, scores: null, $"{runningActivity.id}", amountActivity,
            timeSpent, courseId, contentType: item.ContentType);
        DebugPivran.Log(() => $"PushEventLearnActivity: {completed}, {timeSpent}, {courseId}");
    }
}

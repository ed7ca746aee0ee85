/*
 * Leads a story's play mode through its activities, one game at a time. StartPlaying checks the
 * id, begins the attempt and hands a position to CreateGameByIndexActivity, which notes the
 * activity, its position and the time in shared fields and then loads the game. StoreActivity,
 * ReportActivity and HandleEndGame read those fields, so they speak of the game begun last.
 * HandleEndGame starts the next position or, after the last one, ends the attempt and returns to
 * the detail state.
 */
using Pivran.DataRepository;
using Pivran.Diagnostics;
using Pivran.Event;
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

    double timeStartLearn;

    protected override void StoreActivity() => attempt.FinishActivity(runningActivity.id);

    protected override async Task HandleEndGame(CancellationToken visit)
    {
        var activities = attempt.ReadActivities().activities;
        // Positions count from zero: of 5 activities the last is at 4, and 4 >= 5 - 1 ends the
        // attempt.
        if (seletedIndexActivity >= amountActivity - 1)
        {
            GotoStoryDetail(attempt.EndPlaying());
            return;
        }

        await LeadToNextActivity(activities, seletedIndexActivity, visit);
        await CreateGameByIndexActivity(activities, seletedIndexActivity + 1, visit);
    }

    /// <summary>
    /// EndPlaying is not called here. The same attempt goes to the list, and a pick there comes
    /// back to Visit as a position in it.
    /// </summary>
    protected override void HandleCloseGame() =>
        Go(StateName.StoryListActivity, new StoryListActivityData(dataStory.Title, attempt));

    protected override void OnTakenAway()
    {
        base.OnTakenAway();
        // Without a reader there may be an attempt at play to end. The attempt itself is null when
        // no story request has come yet.
        if (currentStoryController is null)
            attempt?.EndPlaying();
    }

    protected override void ReportActivity(int completed, LessonEndGameData? result)
    {
        var item = StoryEvent.GetStoryEventData(dataStory);
        var timeSpent = SecondsSince(timeStartLearn);
        var courseId = StoryEvent.CourseOf(typePlayStory);
        EventTrackingHelper.Instance.PushEventLearnActivity(
            EventValue.Source, LessonType.Stories, item.LevelID, item.CategoryID, item.LessonID, item.ItemID,
            $"{runningActivity.gameId}", seletedIndexActivity, completed, scores: null, $"{runningActivity.id}", amountActivity,
            timeSpent, courseId, contentType: item.ContentType);
        DebugPivran.Log(() => $"PushEventLearnActivity: {completed}, {timeSpent}, {courseId}");
    }

    /// <summary>Begins at the activity that the child has come to, and after the last one at the first again.</summary>
    Task StartPlaying(CancellationToken visit)
    {
        // Refuses an id of 0 as well as text that is no number, before the attempt is begun.
        if (!int.TryParse(dataStory.Id, out storyID) || storyID == 0)
        {
            DebugPivran.LogError(() => "Not Try Parse");
            throw new InvalidDataException($"{dataStory.Id} is no story's id.");
        }

        var story = attempt.ReadActivities();
        amountActivity = story.activities.Count;
        attempt.Begin(amountActivity);
        // With 5 activities, a currentIndex of 3 resumes at position 3, while 5 fails the
        // comparison and gives 0.
        return CreateGameByIndexActivity(story.activities, story.currentIndex < amountActivity ? story.currentIndex : 0, visit);
    }

    async Task CreateGameByIndexActivity(List<ActivityItem> activities, int position, CancellationToken visit)
    {
        // Covers an empty list and a picked position outside it. The shared fields are still
        // untouched here, so a bad position does not change the running activity.
        var activity = activities.ElementAtOrDefault(position)
            ?? throw new InvalidDataException($"Story {storyID} has no activity at position {position}.");
        var loader = new ActivityLoader(dependency.GameConfigSO, dependency.MainCamera, ActivityFolders.OfStories);
        runningActivity = activity;
        seletedIndexActivity = position;
        // Taken before the transition and the load, so the time that ReportActivity sends includes
        // the loading.
        timeStartLearn = Clock.RealTime;
        GameBugContext.Set(activity.gameId, loader.NameOf(activity.gameId), $"{activity.id}", $"{storyID}", "story", position);
        // Built from runningActivity and seletedIndexActivity, so both must be set by now.
        PushEventLearnActivityStart();
        await Transition.Behind(async () =>
        {
            await ShowShell(visit);
            Play(await loader.Start(runningActivity, visit));
        }, visit);
    }

    void PushEventLearnActivityStart()
    {
        var item = StoryEvent.GetStoryEventData(dataStory);
        EventTrackingHelper.Instance.PushEventLearnActivityStart(
            EventValue.Source, LessonType.Stories, item.LevelID, item.CategoryID, item.LessonID, item.ItemID,
            $"{runningActivity.gameId}", seletedIndexActivity, $"{runningActivity.id}", amountActivity,
            contentType: item.ContentType);
    }
}

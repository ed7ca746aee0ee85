using Pivran.Data.CashbackData;
using Pivran.DataRepository;
using Pivran.Game.SyncSystem.Helpers;
using Pivran.Game.SyncSystem.Interfaces;
using Pivran.Manager.Home.Story;
using Pivran.Manager.Story.Shared;
using Pivran.Model.EventTracking;
using Pivran.Service.Helper;
using Pivran.User;
using StoryType = Pivran.Manager.Home.Story.StoryType;

namespace Pivran.Course;

/// <summary>
/// One go at reading, playing or speaking a story, from the tap on the task until the child is back, or the host or the closing
/// window has ended it. Only here is stored what the child has finished, and at once: nobody knows what happens next.
/// </summary>
public class StoryAttempt(DataStory story, StoryMode mode, TYPE_PLAY_STORY playType)
{
    readonly double openedAt = Clock.RealTime;
    readonly int profileId = UserData.ProfileID;
    readonly StoryCup cup = new(story, playType);
    readonly List<int> playedActivities = [];
    bool hasRead, hasSpoken;

    /// <summary>The child has the story before them.</summary>
    public bool IsRunning { get; private set; }

    /// <summary>The child has won the story's cup, and has not seen it yet.</summary>
    public bool IsCupDue => cup.IsDue;

    protected int SecondsSpent => (int)Math.Round(Clock.RealTime - openedAt);

    /// <summary>The host names the next child before it takes this one away.</summary>
    bool IsSameChild => UserData.ProfileID == profileId;

    /// <summary>These have events of their own, and light no flame.</summary>
    bool IsGenerated => story.StoryType == StoryType.AIGenStory;

    IStoryLearningHelper Progress => StoryLearningHelperProvider.GetHelper(playType);

    /// <param name="total">The story's pages, or its activities.</param>
    public void Begin(int total)
    {
        IsRunning = true;
        StoryEvent.PushEventLearnStoriesTaskStart(mode, story, total);
    }

    /// <summary>The story has been heard. It may be told again at every later page and at the end.</summary>
    /// <param name="reached">The number of the open page.</param>
    public void FinishReading(int reached, int total) => StoreOnce(ref hasRead, () =>
    {
        Complete(Progress.IsListeningCompleted, Progress.CompleteListening);
        StoreReading(reached, total);
    });

    /// <summary>May be told again, too.</summary>
    public void FinishSpeaking() =>
        StoreOnce(ref hasSpoken, () => Complete(Progress.IsSpeakingCompleted, Progress.CompleteSpeaking));

    /// <summary>Playing is done with the last activity, or with whichever was missing after the story's games have changed.</summary>
    public void FinishActivity(int activityId)
    {
        if (!IsSameChild) return;
        if (!playedActivities.Contains(activityId)) playedActivities.Add(activityId);
        ProgressWriter.Store(() =>
        {
            var activities = ReadActivities().activities;
            Complete(id => Progress.IsActivityCompleted(id, activityId), id => Progress.CompleteActivity(id, activityId));
            if ((activities is [.., var last] && last.id == activityId) || Progress.AreAllActivitiesCompleted(story.Id, activities))
                Complete(Progress.IsPracticingCompleted, Progress.CompletePracticing);
            CountForStreak(StoryTask.Play, activities.Count, playedActivities);
        });
    }

    /// <summary>The story's activities, and how far the child has come with them.</summary>
    public LessonActivities ReadActivities() => int.TryParse(story.Id, out var id)
        ? DataRepositoryHelper.Instance.GetActivitiesByStoryId(id, StoryEvent.CourseOf(playType)) : new();

    /// <summary>The child has left the games, after the last one or before.</summary>
    public StoryEndData EndPlaying()
    {
        var now = ReadActivities();
        var (reached, total) = (now.currentIndex, now.activities.Count);
        var isCompleted = reached >= total - 1 && Progress.AreAllActivitiesCompleted(story.Id, now.activities);
        var showCup = playedActivities.Count > 0 && cup.IsDue;
        var result = new StoryEndData(
            story.Id, "", StoryMode.Playing, showCup, reached, total, isCompleted, playedActivities: playedActivities);
        End(result);
        return result;
    }

    /// <summary>Reports the result, the first time that it is called.</summary>
    public void End(StoryEndData result)
    {
        if (IsRunning && IsSameChild) Report(result);
        IsRunning = false;
    }

    /// <summary>What counts together with the story that has been heard.</summary>
    protected virtual void StoreReading(int reached, int total) => CountForStreak(StoryTask.Read, total);

    protected virtual void Report(StoryEndData result)
    {
        if (IsGenerated) return;
        var percent = result.Total > 0 ? (int)((float)result.Progress / result.Total * 100) : 0;
        var scores = result.StoryMode == StoryMode.Speaking ? StoryEvent.CaculatorSocre(result.DataReport) : null;
        StoryEvent.PushEventLearnStoriesTask(
            result.StoryMode, story, result.Total, result.Progress, percent, SecondsSpent, result.IsCompleted, scores,
            StoryEvent.CourseOf(playType));
    }

    void StoreOnce(ref bool isDone, Action steps)
    {
        if (!IsSameChild) return;
        if (isDone) ProgressWriter.TryAgain();
        else ProgressWriter.Store(steps);
        isDone = true;
    }

    void Complete(Func<string, bool> isDone, Func<string, bool> complete)
    {
        if (isDone(story.Id)) return;
        cup.Offer();
        complete(story.Id);
    }

    void CountForStreak(StoryTask task, int total, List<int>? played = null)
    {
        if (!IsGenerated && int.TryParse(story.Id, out var id))
            CashbackStreakCalculator.CalculateAndUpdateStreak(id, task, total, played?.Count ?? total, played);
    }
}

using Pivran.Config;
using Pivran.Game.SyncSystem.Helpers;
using Pivran.Manager.Home.Story;
using Pivran.Manager.Story.Shared;

namespace Pivran.Course;

// The return from the reader or the games, which have stored and reported what was done: its looks, and a lesson's next step.
public sealed partial class StoryDetailState
{
    /// <summary>Only there to lead from a lesson's story to its next activity.</summary>
    CanvasGamePlayController? shell;

    async Task ReturnFromStory(StoryEndData result, CancellationToken visit)
    {
        ShowResult(result);
        if (learningLesson is { } lesson && result.Progress == result.Total)
            await LeadOn(lesson, visit);
        else if (ProgressWriter.IsBehind)
            ShowAgainOnceStored(() =>
            {
                result.ShowCup = storyDetail!.Cup is { IsDue: true };
                ShowResult(result);
            });
    }

    void ShowResult(StoryEndData result)
    {
        ShowDetail(story: null, isReturning: true, result);
        UpdateProgressionFromStoryEnd(result);
    }

    /// <summary>When a grown-up has made room on the disk, the tick comes, and the journey goes on.</summary>
    void ShowAgainOnceStored(Action show) => Run(async visit =>
    {
        await Wait.Until(() => !ProgressWriter.IsBehind, visit);
        Screens.HideScreen(storyDetail!);
        show();
    });

    void ReturnFromFailure(OpenFailure failure)
    {
        if (failure == OpenFailure.DamagedDownload)
            StoryFiles.ForgetDownload(dataStory, dependency.CourseDataManager.StoryRepository);

        // As after reading, no title is read aloud. But in an AI story, Zur would then say goodbye, so he greets anew.
        ShowStory(isReturning: dataStory.StoryType != StoryType.AI);
        PopupOpenFailure.Show(failure);
    }

    void UpdateProgressionFromStoryEnd(StoryEndData result)
    {
        var tasks = StoryTasks.Read(CurrentStoryHelper, dataStory.Id);

        // What could not be stored gets no tick.
        UpdateProgression(StoryConfig.StoryNewTransection && !ProgressWriter.IsBehind ? tasks.After(result) : tasks);
    }

    /// <summary>A story's cover shows it as completed once it has been listened to.</summary>
    void UpdateProgression(StoryTasks tasks)
    {
        ShowTasks(tasks);
        if (tasks.AreAllDone)
            CurrentStoryHelper.CompleteLearning(dataStory.Id);
        if (dataStory.IsCompleted == tasks.Listening)
            return;

        log.Info($"Updating dataStory.IsCompleted from {dataStory.IsCompleted} to {tasks.Listening}");
        dataStory.IsCompleted = tasks.Listening;

        // A link or a lesson brings a story object of its own. The challenge has its own progress on the same stories.
        var stories = dependency.CourseDataManager.StoryRepository;
        if (typePlayStory != TYPE_PLAY_STORY.STORY_READING_CHALLENGE)
            stories.GetById(dataStory.Id)?.IsCompleted = tasks.Listening;
        stories.NotifyDataChanged(dataStory.Id);
    }

    void ShowTasks(StoryTasks tasks) => storyDetail?.SetUserStoryProgression(tasks.Listening, tasks.Practicing, tasks.Speaking);

    async Task LeadOn(LearningLesson lesson, CancellationToken visit)
    {
        // The cup would lead back to the list while the lesson moves on.
        storyDetail!.CancelShowCupNavigationDelay();
        StopAllSounds();
        if (lesson.IsLastActivity)
            Go(StateName.LessonLearning, status: StateStatus.Finish);
        else
            await GotoTransitionActivity(lesson, visit);
    }

    async Task GotoTransitionActivity(LearningLesson lesson, CancellationToken visit)
    {
        shell = await CreateScreen<CanvasGamePlayController>(CanvasGamePlayController.Template, visit);
        Screens.ShowScreen(shell);
        await shell.LeadOn(lesson.ListActivity, lesson.ActivityIndex, visit);
        Go(StateName.LessonPrepareData, LessonActivityResult.Next(lesson));
    }
}

using Pivran.Game.SyncSystem.Helpers;

namespace Pivran.Course;

/// <summary>Runs one game of a lesson, and leads on to the next activity, the list of activities or the map.</summary>
public sealed class LearingLessonState : GamePlayState
{
    LearningLesson learningLesson;

    /// <summary>The lesson had been completed before this game, which the child only plays again.</summary>
    bool isReplay;
    double timeStartLearn;

    protected override string LogName => "CourseLearingLessonState";

    protected override async Task Visit(object? data, CancellationToken visit)
    {
        if (data is not LearningLesson { GamePlayObject: { } game } lesson)
            return;

        learningLesson = lesson;
        isReplay = SyncLessonHelper.Instance.IsLessonFullyCompleted($"{lesson.LessonID}");
        timeStartLearn = Clock.RealTime;

        // The game runs already, and may close itself before the shell has come.
        Play(game);
        ListenDuring(visit, this);
        try
        {
            await ShowShell(visit);
        }
        catch (AssetException failure)
        {
            // Without the shell's button the game could not be left.
            Log.Exception(failure);
            GoToMap();
            PopupOpenFailure.Show(OpenFailure.Other);
        }
    }

    protected override void StoreActivity() => LessonActivityResult.Record(learningLesson);

    protected override void ReportActivity(int completed, LessonEndGameData? result)
    {
        if (completed == 0 || !isReplay)
            LessonActivityResult.Report(learningLesson, completed, SecondsSince(timeStartLearn), result?.WordScores);
    }

    protected override async Task HandleEndGame(CancellationToken visit)
    {
        if (isReplay)
        {
            Go(StateName.LessonListActivity, learningLesson);
            return;
        }

        if (learningLesson.IsLastActivity)
        {
            GoToMap();
            return;
        }

        await LeadToNextActivity(learningLesson.ListActivity, learningLesson.ActivityIndex, visit);
        Go(StateName.LessonPrepareData, LessonActivityResult.Next(learningLesson));
    }

    protected override void HandleCloseGame() => Go(StateName.LessonListActivity, learningLesson);

    void GoToMap() => Go(StateName.LessonLearning, learningLesson, StateStatus.Finish);
}

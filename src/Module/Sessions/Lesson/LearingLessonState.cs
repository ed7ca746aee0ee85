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

    /// <summary>The game is there already.</summary>
    public override bool HasToLoad(object? data) => false;

    protected override async Task Visit(object? data, CancellationToken visit)
    {
        learningLesson = Expect<LearningLesson>(data);
        isReplay = SyncLessonHelper.Instance.IsLessonFullyCompleted($"{learningLesson.LessonID}");
        timeStartLearn = Clock.RealTime;

        // The game runs already, and may close itself before the shell has come.
        Play(Expect<SceneObject>(learningLesson.GamePlayObject));
        ListenDuring(visit, this);
        await ShowShell(visit);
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
            GoBack();
            return;
        }

        await LeadToNextActivity(learningLesson.ListActivity, learningLesson.ActivityIndex, visit);
        Go(StateName.LessonPrepareData, LessonActivityResult.Next(learningLesson));
    }

    protected override void HandleCloseGame() => Go(StateName.LessonListActivity, learningLesson);

    protected override void GoBack() => Go(StateName.LessonLearning, learningLesson, StateStatus.Finish);
}

using Pivran.DataRepository;
using Pivran.Service.Helper;

namespace Pivran.Course;

/// <summary>A lesson's activities. Leaving leads to the lesson map.</summary>
public sealed class ListActivityLessonState : ListActivityState<LearningLesson>
{
    protected override string Title => $"Bài học {Entry.LessonIndex}";

    protected override int LessonNumber => Entry.LessonIndex;

    protected override LessonActivities ReadActivities() => DataRepositoryHelper.Instance.GetActivitiesByLessonId(Entry.LessonID);

    protected override void Select(int position) =>
        Go(StateName.LessonPrepareData, new PrepareLearningLesson(Entry.LessonID, Entry.LessonIndex, position, Activities));

    protected override void GoBack() => Go(StateName.LessonListActivity, status: StateStatus.Finish);
}

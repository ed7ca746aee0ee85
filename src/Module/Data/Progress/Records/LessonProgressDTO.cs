/*
 * Carries one child's progress on one lesson, with the completed activities held as JSON text by
 * the base class.
 */
namespace Pivran.Data.Models.DTO;

public sealed class LessonProgressDTO : ActivityProgressDTO
{
    public int LessonId { get; set; }
    public bool IsCompleted { get; set; }

    public bool IsActivityCompleted(int activityId) => GetActivitiesLearned().Contains(activityId);

    public void CompleteActivity(int activityId)
    {
        // A repeated activity adds no second id and leaves time and version unchanged.
        if (IsActivityCompleted(activityId)) return;

        SetActivitiesLearned([.. GetActivitiesLearned(), activityId]);
        Touch();
    }

    /// <summary>
    /// Three of four activities give 75. The cast comes before the division, since integers would
    /// give 0.
    /// </summary>
    public float GetCompletionPercentage(int totalActivities) =>
        totalActivities < 1 ? 0 : (float)GetActivitiesLearned().Count / totalActivities * 100;

    public override string ToString() => $"LessonProgress(LessonId: {LessonId}, ProfileId: {ProfileId}, "
        + $"Completed: {IsCompleted}, Activities: {GetActivitiesLearned().Count})";
}

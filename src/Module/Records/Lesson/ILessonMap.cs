namespace Pivran.UI.Lesson;

/// <summary>The lesson map, as the states that run a lesson keep it up to date.</summary>
public interface ILessonMap
{
    /// <summary>Null for an index that is not on the map.</summary>
    LessonItemData? GetLessonItemData(int lessonIndex);

    /// <summary>Null while the lesson is scrolled out of sight.</summary>
    ILessonNode? GetLessonItem(int lessonIndex);

    /// <summary>Points the buttons that lead back to the current lesson at this one.</summary>
    void SetButtonPreAndNext(LessonItemData? lesson, int lessonIndex);

    void SetPosXCurrentLesson();

    /// <summary>Draws the nodes on screen anew, and the hand at the current lesson.</summary>
    void RefreshActiveCellViews();
}

/// <summary>One lesson as it is drawn on the map.</summary>
public interface ILessonNode
{
    void SetUnlock();

    void UpdateProgressFillLesson(int lessonId, float progress);
}

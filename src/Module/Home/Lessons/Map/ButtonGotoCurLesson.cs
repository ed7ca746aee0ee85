namespace Pivran.UI.Lesson;

/// <summary>Leads back to the current lesson, whose picture it shows.</summary>
public sealed class ButtonGotoCurLesson : Component
{
    const float FullSizeCanvasWidth = 2778, SmallestScale = 0.3f;

    [Scene] LessonThumbnail lessonThumb;
    [Scene] Button button;

    Action? onClick;

    public void SetDataItem(LessonItemData lesson) => lessonThumb.Show(lesson.PathSprite);

    /// <summary>Replaces the action that was set before.</summary>
    public void SetEventOnClick(Action action)
    {
        button.Clicked -= onClick;
        onClick = action;
        button.Clicked += onClick;
    }

    public void SetSizeButton(float canvasWidth) =>
        Owner.Scale = new(Math.Clamp(canvasWidth / FullSizeCanvasWidth, SmallestScale, 1));
}

namespace Pivran.UI.Lesson;

// The lesson that the child is on, and the two buttons that lead back to it when it has been scrolled out of sight.
public sealed partial class MapLessonController
{
    const float SlowSpeed = 10, GotoSeconds = 0.5f;

    [Scene] ButtonGotoCurLesson btnPre, btnNext;

    /// <summary>0, the start marker's index, while there is no current lesson.</summary>
    int currentLessonIndex;
    float posXCurrentLessonItem, widthCurrenLessonItem;

    public int GetCurrentLessonIndex() => currentLessonIndex;

    /// <summary>
    /// Where all lessons are open, the next one may be finished already, or there is none: then it is the first that is not
    /// finished. On a finished stage the current one stays.
    /// </summary>
    public void SetButtonPreAndNext(LessonItemData? lesson, int lessonIndex)
    {
        if (lesson is null or { Progress: >= 1 }
            && dataLessons.Find(entry => entry is { IsLock: false, Progress: < 1 }) is { } unfinished)
        {
            lesson = unfinished;
            lessonIndex = unfinished.Index;
        }

        if (lesson is null)
            return;

        currentLessonIndex = lessonIndex;
        foreach (var button in new[] { btnPre, btnNext })
        {
            button.SetDataItem(lesson);
            button.SetEventOnClick(OnClickGotoCurrentLesson);
        }
    }

    public void SetPosXCurrentLesson()
    {
        if (blockMapTemplate is null)
            return;

        posXCurrentLessonItem = PositionOf(currentLessonIndex).X;
        widthCurrenLessonItem = blockMapTemplate.GetWidthLessonItem(currentLessonIndex % PlacesPerBlock);
    }

    /// <summary>Brings the end of the lesson's quarter of its block to the middle of the view.</summary>
    public void MoveToLesson(int lessonIndex, Ease ease, float seconds, Action? onDone = null)
    {
        var share = (lessonIndex % PlacesPerBlock + 1f) / PlacesPerBlock;
        scroller.JumpTo(lessonIndex / PlacesPerBlock, viewportOffset: 0.5f, cellOffset: share, ease, seconds, onDone);
    }

    public void InitToLesson(int lessonIndex) => MoveToLesson(lessonIndex, Ease.Linear, seconds: 0);

    public void ScrollToLesson(int lessonIndex, Action? onDone) => MoveToLesson(lessonIndex, Ease.Linear, GotoSeconds, onDone);

    /// <summary>Once Zur has landed, goes on to a current lesson that lies off screen or under the tabs.</summary>
    public async Task LeadToCurrentLesson(CancellationToken cancel)
    {
        await Wait.While(() => characterZurController.IsFlying, cancel);
        if (!IsInView(currentLessonIndex, margin: widthCurrenLessonItem))
            OnClickGotoCurrentLesson();
    }

    public override void OnShow(object? data) => ShowGotoButtons();

    void ForgetCurrentLesson()
    {
        currentLessonIndex = 0;
        ShowGotoButtons();
    }

    void SetSizeButtonCurLesson()
    {
        btnPre.SetSizeButton(canvasMapLesson.Width);
        btnNext.SetSizeButton(canvasMapLesson.Width);
    }

    void OnValueChangeScroll(Vector2 position) => ShowGotoButtons();

    void ShowGotoButtons()
    {
        var isResting = currentLessonIndex > 0 && !scroller.IsJumping && scroller.Area.Velocity.Length() <= SlowSpeed;
        var onScreen = posXCurrentLessonItem - scroller.ScrollPosition;
        btnPre.Owner.SetActive(isResting && onScreen + widthCurrenLessonItem / 2 < 0);
        btnNext.Owner.SetActive(isResting && onScreen + widthCurrenLessonItem / 2 > canvasMapLesson.Width);
    }

    void OnClickGotoCurrentLesson()
    {
        if (characterZurController.IsFlying)
            return;

        ScrollToLesson(currentLessonIndex, characterZurController.ScrollToPosDisplay);
        ShowGotoButtons();
    }
}

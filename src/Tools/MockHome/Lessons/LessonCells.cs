using Pivran.Game.Helper;

namespace Pivran.Manager.Home.Lesson;

/// <summary>A grid of lessons that can also be filled page by page.</summary>
public class ControllerLesson : ContentGrid<DataLesson>;

public sealed class ControllerLessonList : ControllerLesson
{
    public void DisplayLessons(LessonType lessonType, List<DataLesson> lessonsToShow, int completedCount)
    {
        var title = lessonType == LessonType.PivranPhonics ? "Pivran Phonics" : "Reading Comprehension";
        data = [new DataLessonContentHeader(title, completedCount, lessonsToShow.Count)];
        data.AddRange(lessonsToShow.Select(lesson => new DataContentItemWrapper<DataLesson>(lesson)));
        scroller.Reload();
    }
}

public sealed class CellViewLesson : CellView<DataLesson>;

public sealed class HeaderCellViewLesson : HeaderCellView<DataLesson>
{
    [Scene] Text progressText;

    public override void SetData(DataContentHeader<DataLesson> header)
    {
        if (header is not DataLessonContentHeader counts)
            return;

        localizedSmartString?.SetLocalizedKey("tarnel.homeQZ.learningpath");
        progressText.Value = $"{counts.CompletedLessons}/{counts.TotalLessons} {Languages.Read("lesson_list.completed")}";
    }
}

/// <summary>One lesson's tile, with its lock and its progress.</summary>
public sealed class RowCellViewLesson : RowCellView<DataLesson>
{
    static readonly TaggedLog log = new("[RowCellViewLesson]");

    [Scene] Sprite placeholderThumbSprite;
    [Scene] Image thumbnailImage, progressLessonFill;
    [Scene] Text titleText;
    [Scene] SceneObject iconComplete, iconLessonProgress;
    [Scene] SkeletonGraphic iconLock;
    [Scene] string animIdle, animUnLock, animLock;

    Thumbnail Thumbnail =>
        field ??= new(thumbnailImage, placeholderThumbSprite, ImageHelper.ImageType.Lesson, "[RowCellViewLesson]");

    /// <summary>A tile that has just been filled shows progress only for a lesson that is downloaded.</summary>
    public override void SetData(DataLesson item, IContentClickHandler? handler)
    {
        base.SetData(item, handler);
        Thumbnail.Show(item.ThumbnailUrl);
        ShowProgress(item.IsDownloaded ? item.Progress : 0);
    }

    public void UpdateProgressLesson(int lessonId, float progress) => Change(lessonId, lesson => lesson.Progress = progress);

    public void UpdateDownloadComplete(int lessonId) => Change(lessonId, lesson => lesson.IsDownloaded = true);

    public void UpdateLockState(int lessonId, bool isLocked) =>
        Change(lessonId, lesson => lesson.IsLocked = lesson.IsLock = isLocked);

    public void SetUnlock() => PlayOnce(animUnLock);

    protected override void OnDestroy()
    {
        base.OnDestroy();
        Thumbnail.Dispose();
    }

    protected override void UpdateUI(DataLesson item)
    {
        titleText.Value = item.Title;
        iconLock.Owner.SetActive(item.IsLocked || item.IsLock);
        iconLock.Play(animIdle, loop: true);
        ShowProgress(item.Progress);
    }

    protected override void OnButtonClicked()
    {
        if (currentData is not { IsLocked: true } locked)
        {
            base.OnButtonClicked();
            return;
        }

        log.Info($"Lesson {locked.Id} is locked");
        PlayOnce(animLock);
    }

    void ShowProgress(float progress)
    {
        iconComplete.SetActive(progress >= 1);
        iconLessonProgress.SetActive(progress is > 0 and < 1);
        progressLessonFill.FillAmount = progress;
    }

    void PlayOnce(string animation)
    {
        iconLock.Play(animation);
        iconLock.Queue(animIdle, loop: true);
    }

    void Change(int lessonId, Action<DataLesson> change)
    {
        if (currentData?.Id != $"{lessonId}")
            return;

        change(currentData);
        RefreshCellView();
    }
}

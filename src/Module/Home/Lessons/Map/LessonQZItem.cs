using Pivran.Config;
using Pivran.Course;
using Pivran.Event;
using Pivran.Model.EventTracking;
using Pivran.Service.Helper;
using Pivran.Support.Cheat;
using Pivran.Support.Tooltips;
using Pivran.Tracking;
using PivranBase.Guiding;
using PivranBase.Observer;

namespace Pivran.UI.Lesson;

/// <summary>One lesson on the map: locked, waiting for its download, new, begun or finished.</summary>
public sealed class LessonQZItem : Component, ILessonNode
{
    public const string TooltipTargetId = "click_lesson";

    [Scene] Text txtIndexLesson;
    [Scene] LessonThumbnail iconStory;
    [Scene] Image progressLessonFill;

    /// <summary>The cover over the picture. It empties while the lesson downloads.</summary>
    [Scene] Image progressDownloadFill;
    [Scene] SkeletonGraphic iconLock;
    [Scene] SceneObject iconComplete, iconDownload, iconLessonProgress;
    [Scene] AnimationReference animIdle, animUnLock, animLock;
    [Scene] TrackableButton button;
    [Scene] GuidingController guidingHand;
    [Scene] AudioClip lockedSound, unlockSound;

    LessonItemData? dataItem;
    int currentLessonIndex = -1;

    /// <summary>The lock is opened while the map is hidden, and must stay until the child has seen it go.</summary>
    bool isUnlocking;

    public void SetCurrentLessonIndex(int index) => currentLessonIndex = index;

    public void SetGuiding(bool isShown) => guidingHand.SetActive(isShown);

    /// <summary>Null hides the node.</summary>
    public void SetDataItem(LessonItemData? data)
    {
        if (data != dataItem)
            isUnlocking = false;
        dataItem = data;
        if (data?.Index == currentLessonIndex)
            TooltipTarget.Attach(Owner, TooltipTargetId);
        else
            Owner.Get<TooltipTarget>()?.RemoveNow();

        RefreshUI();
        if (data is null)
            return;

        txtIndexLesson.Value = $"{data.Index}";
        iconStory.Show(data.PathSprite);
    }

    public void RefreshUI()
    {
        Owner.SetActive(dataItem is not null);
        if (dataItem is not { } lesson)
            return;

        var looksLocked = lesson.IsLock || isUnlocking;
        iconLock.Owner.SetActive(looksLocked);
        if (lesson.IsLock)
            SetAnimIdle();

        iconDownload.SetActive(!lesson.Downloaded);
        progressDownloadFill.Owner.SetActive(!lesson.Downloaded || looksLocked);
        progressDownloadFill.FillAmount = 1;
        ShowProgress(lesson.Progress);
    }

    public void SetAnimIdle() => iconLock.Play(animIdle, loop: true);

    public void SetAnimLock()
    {
        iconLock.Play(animLock);
        iconLock.Queue(animIdle, loop: true);
    }

    public void SetUnlock()
    {
        dataItem?.IsLock = false;
        if (!iconLock.Owner.ActiveSelf)
            return;

        isUnlocking = true;
        iconLock.Play(animUnLock)!.Completed += _ => LessonQZItemUnlockComplete();
    }

    public void UpdateProgressFillLesson(int lessonId, float progress)
    {
        if (lessonId == dataItem?.ID)
            ShowProgress(progress);
    }

    public void UpdateProgressFillDownload(int lessonId, float progress)
    {
        if (lessonId == dataItem?.ID && !dataItem.IsLock)
            progressDownloadFill.FillAmount = 1 - progress;
    }

    public void UpdateUIDownloadComplete()
    {
        dataItem?.Downloaded = true;
        RefreshUI();
        if (dataItem?.Progress < 0.01f)
            iconLessonProgress.SetActive(false);
    }

    public void ResetStateDownload()
    {
        dataItem?.Downloaded = false;
        RefreshUI();
    }

    protected override void OnWake() =>
        iconLock.State.Event += (_, _) => SoundCommand.Play(SoundChannel.PLAY_SOUND_NEW_OBJECT, unlockSound);

    protected override void OnEnable() => button.OnClick += OnClickBtn;

    protected override void OnDisable()
    {
        button.OnClick -= OnClickBtn;
        iconStory.Cancel();
    }

    static void PushEventLearnStart(LessonItemData lesson) => EventTrackingHelper.Instance.PushEventLearnStart(
        EventValue.Source, LessonType.Lessons, $"{lesson.LevelID}", $"{lesson.CategoryID}", $"{lesson.ID}", $"{lesson.ID}",
        storyType: null, DataRepositoryHelper.Instance.GetActivitiesByLessonId(lesson.ID).activities.Count,
        StaticStorage.CourseInstall.DefaultCourseId, contentType: lesson.FreeOrPaid);

    void ShowProgress(float progress)
    {
        iconComplete.SetActive(progress >= 1);
        iconLessonProgress.SetActive(progress is > 0 and < 1);
        progressLessonFill.FillAmount = progress;
    }

    void LessonQZItemUnlockComplete()
    {
        isUnlocking = false;
        RefreshUI();
    }

    void OnClickBtn()
    {
        if (dataItem is not { } lesson)
            return;

        PushEventLearnStart(lesson);
        if (lesson.IsLock && !CheatSystem.CheckValue(CheatSystem.KEY_OPEN_LESSON))
        {
            SetAnimLock();
            SoundCommand.Play(SoundChannel.PLAY_SOUND_NEW_OBJECT, lockedSound);
            return;
        }

        var tapped = new LessonData(lesson.ID, lesson.Index, lesson.Downloaded);
        ObserverManager.TriggerEvent(new ButtonChannel(TypeButton.LessonClick, tapped));
    }
}

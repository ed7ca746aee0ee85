using Pivran.Course;
using Pivran.Game.SyncSystem.Helpers;
using Pivran.Localization.SmartString;
using Pivran.Model.EventTracking;
using Pivran.Tracking;
using PivranBase.Guiding;
using PivranBase.Observer;

namespace Pivran.UI.Lesson;

/// <summary>The card of one lesson level.</summary>
public sealed class StageLevelPopup : Component
{
    [Scene] TrackableButton buttonStage;
    [Scene] LocalizedSmartString localizedTitleState, localizedLessonLearned;
    [Scene] Image fillProgress;

    /// <summary>Stands on the level that the child is on.</summary>
    [Scene] SceneObject currentMark;
    [Scene] GuidingController guidingHand;
    [Scene] int levelID;

    Action? actClose;

    /// <summary>The level's number, which is its stage order.</summary>
    [Scene] public int LevelState { get; private set; }

    public void InitStage(List<StateProgressData> levels, Action? close)
    {
        actClose = close;
        localizedTitleState.SetArguments(new() { ["number"] = LevelState });
        localizedTitleState.AddEventStringChanged();

        var progress = levels.Find(level => level.StateId == LevelState);
        fillProgress.FillAmount = progress is { TotalLesson: > 0 } ? (float)progress.LessonCompleted / progress.TotalLesson : 0;
        if (progress is null)
            return;

        localizedLessonLearned.SetArguments(new() { ["value1"] = progress.LessonCompleted, ["value2"] = progress.TotalLesson });
        localizedLessonLearned.AddEventStringChanged();
    }

    public void MarkAsCurrent(bool isCurrent) => currentMark.SetActive(isCurrent);

    public void SetGuiding(bool isShown) => guidingHand.SetActive(isShown);

    protected override void OnEnable() => buttonStage.OnClick += OnClickStage;

    protected override void OnDisable()
    {
        buttonStage.OnClick -= OnClickStage;
        localizedTitleState.RemoveEventStringChanged();
        localizedLessonLearned.RemoveEventStringChanged();
    }

    void OnClickStage()
    {
        SyncLessonHelper.Instance.SetCurrentLevel(levelID);
        ObserverManager.TriggerEvent(new ButtonChannel(TypeButton.LessonChoosenLevel, levelID));
        actClose?.Invoke();
        EventTrackingHelper.Instance.PushEventChangeLevel(LessonType.Lessons, $"{levelID}");
    }
}

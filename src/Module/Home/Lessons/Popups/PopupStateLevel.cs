using Pivran.Model.EventTracking;
using Pivran.Tracking;

namespace Pivran.UI.Lesson;

public sealed record DataPopupLevel(List<StateProgressData> DataStatesQZ);

/// <summary>The lesson levels, each with the child's progress. A tap on one makes it the map's.</summary>
public sealed class PopupStateLevel : LevelTabsPopup
{
    public const string StageKey = "Tab", DataKey = "dataPopupStateLevel";

    [Scene] StageLevelPopup[] stageLevelsLTR, stageLevelsER;

    public void OnClickBtnDetailLevel()
    {
        Close();
        popupService?.PushPopup(new()
        {
            popupType = typeof(PopupDetailLevel),
            data = new() { [PopupDetailLevel.TabKey] = currentTab },
            order = Order,
        });
        EventTrackingHelper.Instance.PushEventViewInfoLevel(nameof(LessonType.Lessons));
    }

    /// <summary>Where a child goes on after a finished stage: the next one with lessons to do, or else an earlier one.</summary>
    static int? NextAfter(int stageOrder, List<StateProgressData> levels)
    {
        var open = levels.FindAll(level => level.LessonCompleted < level.TotalLesson);
        return open.Exists(level => level.StateId == stageOrder) ? null
            : (open.Find(level => level.StateId > stageOrder) ?? open.FirstOrDefault())?.StateId;
    }

    protected override void OnEnable() => ShowTab(eTabPopupLevel.TabLearnToRead);

    protected override void OnStart()
    {
        var stageOrder = GetData<int>(StageKey);
        var levels = GetData<DataPopupLevel>(DataKey)?.DataStatesQZ ?? [];
        var next = NextAfter(stageOrder, levels);
        foreach (var stage in stageLevelsLTR.Concat(stageLevelsER))
        {
            stage.InitStage(levels, OnClickBtnClose);
            stage.MarkAsCurrent(stage.LevelState == stageOrder);
            stage.SetGuiding(stage.LevelState == next);
        }

        if (stageLevelsER.Any(stage => stage.LevelState == (next ?? stageOrder)))
            ShowTab(eTabPopupLevel.TabEarlyReader);

        // A row that fits stands still.
        foreach (var row in new[] { contentTabLearnToRead, contentTabEarlyReader })
            row.Horizontal &= row.Content!.Width > row.Viewport.Width + 1;
    }
}

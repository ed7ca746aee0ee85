using Pivran.Model.EventTracking;
using Pivran.Tracking;

namespace Pivran.Manager.Home;

public sealed class LevelSelectionButton : Component
{
    [Scene] LocalizedText levelNameText;
    [Scene] SceneObject selectedIndicator;
    [Scene] TrackableButton button;

    /// <summary>Takes the colour of the level's stage, as the tags on the books do.</summary>
    [Scene] Image? face;
    [Scene] Color[] stageColors = [];

    Action<LevelInfo>? onClickCallback;

    public LevelInfo levelInfo { get; private set; }

    public void Initialize(LevelInfo level, Action<LevelInfo> onClick)
    {
        levelInfo = level;
        onClickCallback = onClick;
        levelNameText.Localize = level.DisplayName ?? "";
        face?.Color = stageColors[((StoryLevel)level.Level).GetStageIndex()];
        SetSelected(level.IsCurrentlySelected);
    }

    public void SetSelected(bool isSelected) => selectedIndicator.SetActive(isSelected);

    protected override void OnWake() => button.OnClick += Choose;

    protected override void OnDestroy() => button.OnClick -= Choose;

    void Choose()
    {
        onClickCallback?.Invoke(levelInfo);
        var lessonType = levelInfo.ModuleType == LearningModuleType.AudioBook ? LessonType.Audiobooks : LessonType.Stories;
        EventTrackingHelper.Instance.PushEventChangeLevel(lessonType, $"{levelInfo.Level}");
    }
}

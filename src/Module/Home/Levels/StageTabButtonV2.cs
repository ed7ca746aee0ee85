using Pivran.Tracking;

namespace Pivran.Manager.Home;

/// <summary>A stage tab that shows the stage's icon and reports its taps to the host.</summary>
public sealed class StageTabButtonV2 : StageTab
{
    [Scene] TrackableButton button;
    [Scene] Image stageIcon;
    [Scene] Image stageIconSecondary;
    [Scene] Image stageIconUnselected;
    [Scene] List<IconStageMapping> iconStageMappings = [];

    public override void Initialize(string name, int index, Action<int>? onClicked)
    {
        base.Initialize(name, index, onClicked);
        SetupIcons(iconStageMappings.Find(mapping => mapping.stageIndex == index));
    }

    protected override void OnWake()
    {
        base.OnWake();
        button.OnClick += Choose;
    }

    void SetupIcons(IconStageMapping? icons)
    {
        stageIcon.Sprite = icons?.icon ?? stageIcon.Sprite;
        stageIconSecondary.Sprite = icons?.iconSecondary ?? stageIconSecondary.Sprite;
        stageIconUnselected.Sprite = icons?.iconUnselected ?? stageIconUnselected.Sprite;
    }
}

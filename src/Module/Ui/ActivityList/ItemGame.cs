using Pivran.Data.Models.ORM;
using Pivran.Event;
using Pivran.Tracking;
using PivranBase.Observer;

namespace Pivran.UI.Lesson;

/// <summary>The card of one activity. The current one is larger and pulses; a locked one only rattles its lock.</summary>
public sealed class ItemGame : ListCell
{
    static readonly Vector2 storySizeDeltaSelect = new(720, 825.5323f), storySizeDeltaUnSelect = new(600, 687.5085f);
    static readonly Vector2 gameSizeDeltaSelect = new(1191.856f, 825.5323f), gameSizeDeltaUnSelect = new(985.8611f, 687.5085f);

    [Scene] SceneObject rtPanel;
    [Scene] Text txtNameGame;
    [Scene] ActivityPicture iconGame;
    [Scene] Image panelItem;
    [Scene] SkeletonGraphic iconLock;
    [Scene] AnimationReference animIdle;
    [Scene] AnimationReference animLock;
    [Scene] Color colorPanelItemLock;
    [Scene] TrackableButton button;

    /// <summary>Holds the picture, above a foot of that height. A story's games have no names.</summary>
    [Scene] SceneObject frame;
    [Scene] float footWithName, footWithoutName;

    DataGameItem? dataItem;

    public static Vector2 SizeOf(DataGameItem item, bool isCurrentGame) => item.ActivityItem.IsStoryActivity()
        ? isCurrentGame ? storySizeDeltaSelect : storySizeDeltaUnSelect
        : isCurrentGame ? gameSizeDeltaSelect : gameSizeDeltaUnSelect;

    public void SetData(int index, bool isCurrentGame, DataGameItem data)
    {
        dataItem = data;
        var activity = data.ActivityItem;
        var isStory = activity.type == Activity.STORY_TYPE;
        txtNameGame.Value =
            data.IsActivityInStory ? "" : $"{index + 1}. {(isStory ? activity.storyName : activity.activityNameDisplay)}";
        frame.OffsetMin = frame.OffsetMin with { Y = data.IsActivityInStory ? footWithoutName : footWithName };

        // A story's title stands at the top of its cover, and again beneath it.
        iconGame.Owner.Require<Panel>().CropAt = isStory ? 0 : 0.5f;
        iconGame.Show(isStory ? activity.storyThumb : activity.thumbPath, isStory);

        iconLock.Owner.Parent!.SetActive(data.IsLock);
        iconLock.Play(animIdle, loop: true);
        panelItem.Color = data.IsLock ? colorPanelItemLock : Color.White;

        rtPanel.KillTweens();
        rtPanel.Size = SizeOf(data, isCurrentGame);
        rtPanel.Scale = Vector2.One;
        if (isCurrentGame)
            rtPanel.ScaleTo(1.1f, 0.7f).Looped(Tween.Forever, LoopMode.ThereAndBack);
    }

    protected override void OnEnable() => button.OnClick += OnTap;

    protected override void OnDisable() => button.OnClick -= OnTap;

    void OnTap()
    {
        if (dataItem is { IsLock: false })
        {
            ObserverManager.TriggerEvent(new EventChannel(TypeEvent.SelectItemInListActiviy, dataItem));
            return;
        }

        iconLock.Play(animLock);
        iconLock.Queue(animIdle, loop: true);
    }
}

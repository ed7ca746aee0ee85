using PivranBase.Observer;

namespace Pivran.Game.MightyWizard;

/// <summary>A bottle with one phonic on its label.</summary>
public sealed class BottleItem : DragPiece
{
    /// <summary>The bottles take these looks in turn, each with the pouring of the same number.</summary>
    [Scene] List<Sprite> lstSpritesBtn;

    [Scene] List<string> lstAnimaRefAsset;
    [Scene] Text txtBtn;
    [Scene] Image imgBtn;
    [Scene] DropTarget rtPot;

    public Phonic DataWord { get; private set; }

    public string CurAnimRefAssetPour { get; private set; }

    public void InitItem(int index, Phonic phonic)
    {
        var look = index % lstSpritesBtn.Count;
        DataWord = phonic;
        txtBtn.Value = phonic.Text;
        imgBtn.Sprite = lstSpritesBtn[look];
        CurAnimRefAssetPour = lstAnimaRefAsset[look];
    }

    public Tween ShakeBottle() => Owner.PunchPosition(new(10, 10), 0.3f);

    protected override void OnPickUp() => Report(StateDragStatus.OnClickDown);

    protected override void OnCarry() => Report(StateDragStatus.BeginDrag);

    protected override void OnDrop()
    {
        var isInPot = CheckDragInPot();
        if (!isInPot) JumpHome();
        Report(isInPot ? StateDragStatus.DragOnPot : StateDragStatus.OnClickUp);
    }

    bool CheckDragInPot() => DropRule.UnderPivot.Accepts(this, rtPot);

    void Report(StateDragStatus status) => ObserverManager.TriggerEvent(new DragChannel(status, this));
}

namespace Pivran.Game.NinjaEscape;

/// <summary>The endless road with the layers behind it, and the gate that it carries away once.</summary>
public sealed class BlockBackGroundCtrl : Component
{
    [Scene] List<BlockItemCtrl> blockItemCtrls;
    [Scene] SceneObject gate;

    public void LoopMoveBlock()
    {
        blockItemCtrls.ForEach(block => block.ResetSpeedMove());
        gate.MoveAnchoredXTo(-Owner.Width, BlockItemCtrl.SPEED_MOVE_BLOCK_ROAD).BySpeed().Eased(Ease.Linear)
            .OnComplete(() => gate.SetActive(false));
    }

    public void StopLoopMoveBlock() => blockItemCtrls.ForEach(block => block.StopBlock());
}

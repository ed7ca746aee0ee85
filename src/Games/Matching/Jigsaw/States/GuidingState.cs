/*
 * Demonstrates one correct move to a child who is stuck. ShowHint picks an unplaced piece and an
 * empty slot of the same name, and dresses the icon as that piece. Finish sends the touch along
 * with GuidingFinish, so that play can continue from it.
 */
using PivranBase.Guiding;

namespace Pivran.Game.PuzzleFun;

public sealed record GuidingStateDependency(
    IconGuildingController IconGuiding, ListBoardController ListBoad, GuidingController Guiding);

/// <summary>The hand carries a copy of the first piece of the row to its slot.</summary>
public sealed class GuidingState : HintState<GuidingStateDependency, AnswerChannel>
{
    protected override Task ShowHint(CancellationToken visit)
    {
        var board = Scene.ListBoad.CurrentBoard;
        // At least one piece must still be unplaced, since First throws when it finds none.
        var piece = board.ListChildItem.First(piece => !piece.IsRight);
        var slot = board.ListTargetAnswer.First(slot => slot.Index == piece.Index && !slot.IsUsed);
        var icon = Scene.IconGuiding;
        icon.SetImage(piece.Sprite);
        icon.Owner.Size = piece.Sprite.Size;
        return Scene.Guiding.ShowDrag(piece.Owner.Position, slot.Owner.Position, seconds: 1, visit, icon.Owner);
    }

    protected override void Finish(AnswerChannel? touch) => Raise(new StateChannel(StateName.Status.GuidingFinish, touch));
}

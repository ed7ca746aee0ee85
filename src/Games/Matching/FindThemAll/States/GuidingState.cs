using PivranBase.Guiding;

namespace Pivran.Game.FunQuizzesSortingTwo;

public sealed record GuidingStateDependency(
    IconGuildingController IconGuidingController, GuidingController Guiding, ListItemController ListItem,
    List<TargetItemController> ListTargetItem);

/// <summary>The hand carries a copy of a right picture to the next free place in the basket.</summary>
public sealed class GuidingState : HintState<GuidingStateDependency, AnswerChannel>
{
    protected override Task ShowHint(CancellationToken visit)
    {
        var item = Scene.ListItem.GetCorrectItem()!;
        var target = Scene.ListTargetItem.First(place => !place.IsUsed);
        var icon = Scene.IconGuidingController;
        icon.SetImage(item.GetImageItem());
        return Scene.Guiding.ShowDrag(item.Owner.Position, target.Owner.Position, seconds: 1, visit, icon.Owner);
    }

    protected override void Finish(AnswerChannel? touch) => Raise(new StateChannel(StateName.Status.GuidingFinish, touch));
}

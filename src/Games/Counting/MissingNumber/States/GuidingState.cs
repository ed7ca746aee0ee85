using PivranBase.Guiding;

namespace Pivran.Game.NumberChallenge;

public sealed record GuidingStateDependency(
    GuidingController GuidingController, List<ButtonAnswerController> ListButtonAnswer, List<BarNumberController> ListBarNumber,
    IconGuildingController IconGuiding);

/// <summary>The hand carries a copy of the right block to the gap.</summary>
public sealed class GuidingState : HintState<GuidingStateDependency, AnswerChanel>
{
    protected override Task ShowHint(object? data, CancellationToken visit)
    {
        var button = Scene.ListButtonAnswer.First(each => each.IsCorrect);
        var gap = Scene.ListBarNumber.First(bar => bar.IsHidden);
        var icon = Scene.IconGuiding.Owner;
        Scene.IconGuiding.SetImage(button.ImageBackground);
        icon.GetInChildren<Text>(includeInactive: true)!.Value = button.Answer;
        icon.Size = button.Owner.Size;
        return Scene.GuidingController.ShowDrag(button.Owner.Position, gap.Owner.Position, seconds: 1, visit, icon);
    }

    protected override void Finish(AnswerChanel? touch) => Raise(new StateChanel(StateName.Status.GuidingFinish, touch));
}

using PivranBase.Guiding;

namespace Pivran.Game.NumberChallenge;

public sealed record GuidingStateDependency(
    GuidingController GuidingController, List<ButtonAnswerController> ListButtonAnswer, List<BarNumberController> ListBarNumber,
    IconGuildingController IconGuiding);

/// <summary>The hand carries a copy of the right block to the gap.</summary>
public sealed class GuidingState : HintState<GuidingStateDependency, AnswerChanel>
{
    protected override Task ShowHint(CancellationToken visit)
    {
        var button = ChooseButtonAnswer();
        var bar = ChooseBarNumberCorrect();
        Dress(Scene.IconGuiding, button);
        return Scene.GuidingController.ShowDrag(
            button.Owner.Position, bar.Owner.Position, seconds: 1, visit, Scene.IconGuiding.Owner);
    }

    protected override void Finish(AnswerChanel? touch) => Raise(new StateChanel(StateName.Status.GuidingFinish, touch));

    static void Dress(IconGuildingController icon, ButtonAnswerController button)
    {
        var number = icon.Owner.GetInChildren<Text>(includeInactive: true)!;
        number.Value = button.GetAnswer();
        number.FontSize = button.Answer.FontSize;
        icon.SetImage(button.GetImageBackground());
        icon.Owner.Size = button.Owner.Size;
    }

    ButtonAnswerController ChooseButtonAnswer() => Scene.ListButtonAnswer.First(button => button.IsCorrect);

    BarNumberController ChooseBarNumberCorrect() => Scene.ListBarNumber.First(bar => bar.IsHidden);
}

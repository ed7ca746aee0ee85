using PivranBase.Guiding;

namespace Pivran.Game.HowMany;

public sealed record GuidingStateDependency(GuidingController Guiding, List<ButtonAnswerController> ListButtonAnswer);

/// <summary>The hand taps the right number.</summary>
public sealed class GuidingState : HintState<GuidingStateDependency, AnswerChanel>
{
    protected override Task ShowHint(CancellationToken visit) =>
        Scene.Guiding.ShowTap(Scene.ListButtonAnswer.First(button => button.IsCorrect).Owner, visit);

    protected override void Finish(AnswerChanel? touch) => Raise(new StateChanel(StateName.Status.PlayStart, touch));
}

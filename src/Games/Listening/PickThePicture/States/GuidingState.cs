using PivranBase.Guiding;

namespace Pivran.Game.ChooseAnOption;

public sealed record GuidingStateDependency(GuidingController Guiding, ListButtonAnswerController ListButtonAnswerController);

/// <summary>The hand taps the right card once.</summary>
public sealed class GuidingState : HintState<GuidingStateDependency, AnswerChannel>
{
    protected override Task ShowHint(CancellationToken visit) =>
        Scene.Guiding.ShowTap(Scene.ListButtonAnswerController.GetButtonAnswerCorrect().Owner, visit);

    protected override void Finish(AnswerChannel? touch) => Raise(new StateChannel(StateName.Status.GuidingFinish, touch));
}

using PivranBase.Guiding;

namespace Pivran.Game.LetMakeFirework;

public sealed record GuidingStateDependency(GuidingController Guiding, ListButtonAnswerController ListButtonAnswerController);

/// <summary>The hand taps the right answer.</summary>
public sealed class GuidingState : HintState<GuidingStateDependency, AnswerChannel>
{
    protected override Task ShowHint(CancellationToken visit) =>
        Scene.Guiding.ShowTap(Scene.ListButtonAnswerController.GetAnswerCorrect().Owner, visit);

    protected override void Finish(AnswerChannel? touch) => Raise(new StateChannel(StateName.Status.GuidingFinish, touch));
}

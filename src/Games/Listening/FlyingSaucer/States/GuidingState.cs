using PivranBase.Guiding;

namespace Pivran.Game.DAVIdovizev;

public sealed record GuidingStateDependency(GuidingController Guiding, ListButtonAnswerController ListButtonAnswer);

/// <summary>The hand taps the right word once.</summary>
public sealed class GuidingState : HintState<GuidingStateDependency, AnswerChannel>
{
    protected override Task ShowHint(CancellationToken visit) =>
        Scene.Guiding.ShowTap(Scene.ListButtonAnswer.GetCorrectAnswer().Owner, visit);

    protected override void Finish(AnswerChannel? touch) => Raise(new StateChannel(StateName.Status.GuidingFinish, touch));
}

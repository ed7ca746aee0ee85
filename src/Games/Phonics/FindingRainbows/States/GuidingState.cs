/*
 * Shows a tap on the cloud now flagged correct as the hint, then raises GuidingFinish together
 * with the touch that Finish was given, which may be null.
 */
using PivranBase.Guiding;

namespace Pivran.Game.FindingRainbows;

public sealed record GuidingStateDependency(
    GuidingController GuidingController, ListButtonAnswerController ListButtonAnswerController);

/// <summary>The hand taps the right cloud.</summary>
public sealed class GuidingState : HintState<GuidingStateDependency, AnswerChannel>
{
    protected override Task ShowHint(CancellationToken visit) =>
        Scene.GuidingController.ShowTap(Scene.ListButtonAnswerController.GetCorrectButton().Owner, visit);

    protected override void Finish(AnswerChannel? touch) => Raise(new StateChannel(StateName.Status.GuidingFinish, touch));
}

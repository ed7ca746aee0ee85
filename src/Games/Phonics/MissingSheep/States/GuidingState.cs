using PivranBase.Guiding;

namespace Pivran.Game.RadoriruZeder;

public sealed record GuidingStateDependency(GuidingController Guiding, ListSheepAnswerController ListSheepAnswerController);

/// <summary>The hand taps the right sheep once.</summary>
public sealed class GuidingState : HintState<GuidingStateDependency, AnswerChannel>
{
    protected override Task ShowHint(CancellationToken visit) =>
        Scene.Guiding.ShowTap(Scene.ListSheepAnswerController.GetSheepCorrect().Owner, visit);

    protected override void Finish(AnswerChannel? touch) => Raise(new StateChannel(StateName.Status.GuidingFinish, touch));
}

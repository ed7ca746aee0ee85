using PivranBase.Guiding;

namespace Pivran.Game.MagicE;

public sealed record GuidingStateDependency(GuidingController Guiding);

/// <summary>The hand taps the fallen star.</summary>
public sealed class GuidingState : HintState<GuidingStateDependency, AnswerChanel, DataTransfer>
{
    protected override Task ShowHint(DataTransfer data, CancellationToken visit) =>
        Scene.Guiding.ShowTap(data.ListButtonStar[^1].Owner, visit);

    protected override void Finish(AnswerChanel? touch) => Raise(new StateChanel(StateName.Status.GuidingFinish, touch));
}

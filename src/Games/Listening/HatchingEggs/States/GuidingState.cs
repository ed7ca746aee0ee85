using PivranBase.Guiding;

namespace Pivran.Game.HatchingEggs;

public sealed record GuidingStateDependency(
    GuidingController GuidingController, List<ButtonMotherHenController> ListButtonMotherHen);

/// <summary>The hand taps the right hen three times.</summary>
public sealed class GuidingState : HintState<GuidingStateDependency, AnswerChanel>
{
    /// <summary>From the middle of the hen with her sign, in canvas units.</summary>
    static readonly Vector2 Wing = new(0, -100);

    protected override Task ShowHint(CancellationToken visit) =>
        Scene.GuidingController.ShowTap(Scene.ListButtonMotherHen.First(hen => hen.IsCorrect).Owner.ToWorld(Wing), visit, taps: 3);

    protected override void Finish(AnswerChanel? touch) => Raise(new StateChanel(StateName.Status.GuidingFinish, touch?.Data));
}

using PivranBase.Guiding;

namespace Pivran.Game.ZerizOroRido;

public sealed record GuidingStateDependency(GuidingController Guiding, List<ElementController> ListElement);

/// <summary>The hand taps the right card once.</summary>
public sealed class GuidingState : HintState<GuidingStateDependency, AnswerChanel>
{
    protected override Task ShowHint(CancellationToken visit) =>
        Scene.Guiding.ShowTap(Scene.ListElement.First(card => card.IsCorrect).Picture, visit);

    protected override void Finish(AnswerChanel? touch) => Raise(new StateChanel(StateName.Status.GuidingFinish, touch));
}

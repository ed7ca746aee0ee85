using PivranBase.Guiding;

namespace Pivran.Game.DizeduvOzaruvazUvur;

public sealed record GuidingStateDependency(GuidingController Guiding, List<ButtonAnswerController> ListButton);

/// <summary>The hand taps the right word once, unless a touch comes first.</summary>
public sealed class GuidingState : HintState<GuidingStateDependency, AnswerChanel>
{
    /// <summary>The track that passes is no touch.</summary>
    public override void OnMMEvent(AnswerChanel eventType)
    {
        if (eventType.TypeEvent != AnswerChanel.Type.MoveDone) base.OnMMEvent(eventType);
    }

    protected override Task ShowHint(CancellationToken visit) =>
        Scene.Guiding.ShowTap(Scene.ListButton.First(button => button.IsCorrect).Owner, visit);

    protected override void Finish(AnswerChanel? touch) => Raise(new StateChannel(StateName.Status.GuidingFinish, touch));
}

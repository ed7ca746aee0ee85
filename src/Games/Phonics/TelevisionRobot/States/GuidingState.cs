using PivranBase.Guiding;

namespace Pivran.Game.VADiz;

public sealed record GuidingStateDependency(GuidingController Guiding, ListButtonAnswerController ListButtonAnswer);

/// <summary>The hand taps the television that it is given, or else the right picture; then play goes on where it was.</summary>
public sealed class GuidingState : HintState<GuidingStateDependency, AnswerChannel, ButtonTelevisionController?>
{
    StateName.Status wayBack;

    protected override Task ShowHint(ButtonTelevisionController? data, CancellationToken visit)
    {
        wayBack = data is null ? StateName.Status.GuidingFinish : StateName.Status.IntroStart;
        var target = data?.Glass ?? Scene.ListButtonAnswer.GetCorrectAnswer().Owner;
        return Scene.Guiding.ShowTap(target, visit);
    }

    protected override void Finish(AnswerChannel? touch) => Raise(new StateChannel(wayBack, touch));
}

using PivranBase.Guiding;

namespace Pivran.Game.DiamondSeeker;

public sealed record GuidingDependency(GuidingController GuidingController, ListButtonAnswerController Buttons);

public sealed class DiamondSeekerGuidingState : HintState<GuidingDependency, ButtonAnswerChannel>
{
    protected override Task ShowHint(object? data, CancellationToken visit)
    {
        DebugPivran.Log(() => "STATE GUIDING");
        return Scene.GuidingController.ShowTap(Scene.Buttons.Current.First(button => button.IsCorrect).Owner, visit);
    }

    protected override void Finish(ButtonAnswerChannel? touch) =>
        Raise(new StateChannel(StateName.Status.GuidingFinish, touch?.Data));
}

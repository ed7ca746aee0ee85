using PivranBase.Guiding;

namespace Pivran.Game.DiamondSeeker;

public sealed record GuidingDependency(
    GuidingController GuidingController, ListButtonAnswerController ListButtonAnswerController);

/// <summary>The hand taps the right word.</summary>
public sealed class DiamondSeekerGuidingState : HintState<GuidingDependency, ButtonAnswerChannel>
{
    List<ButtonAnswerController> Buttons => Scene.ListButtonAnswerController.ListButtonAnswerControllerCurrent;

    protected override Task ShowHint(CancellationToken visit)
    {
        DebugPivran.Log(() => "STATE GUIDING");
        return Scene.GuidingController.ShowTap(Buttons.First(button => button.IsCorrect).Owner, visit);
    }

    protected override void Finish(ButtonAnswerChannel? touch)
    {
        var index = touch is { } tap ? Buttons.IndexOf(tap.Data) : -1;
        Raise(new StateChannel(StateName.Status.GuidingFinish, new GuidingData(index)));
    }
}

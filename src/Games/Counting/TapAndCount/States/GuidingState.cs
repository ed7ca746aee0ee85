/*
 * Makes the right number pulse and waits three seconds. With a touch, Finish sends the touched
 * button straight to the result state; without one, the child goes back to picking.
 */
namespace Pivran.Game.LetCount;

public sealed record GuidingStateDependency(List<ButtonAnswerController> ListButtonAnswer);

/// <summary>The right number pulses.</summary>
public sealed class GuidingState : HintState<GuidingStateDependency, AnswerChanel>
{
    const int TIME_DELAY = 3000;
    const float SwellSeconds = 0.3f;

    ButtonAnswerController Right => Scene.ListButtonAnswer.Last(button => button.IsCorrect);

    protected override Task ShowHint(CancellationToken visit)
    {
        Right.Pulse(1.2f, SwellSeconds, times: 5);
        return Wait.Milliseconds(TIME_DELAY, visit);
    }

    protected override void Finish(AnswerChanel? touch)
    {
        // A touch may come in the middle of a pulse, so the size is brought back to 1.
        Right.ScaleTo(1, SwellSeconds, Ease.InOutSine);
        Raise(new StateChanel(touch is null ? StateName.Status.GuidingFinish : StateName.Status.HandleResultStart, touch?.Data));
    }
}

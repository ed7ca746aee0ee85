namespace Pivran.Game.ZorezudOvozove;

public sealed record GuidingStateDependency(ListAnswerController ListAnswer);

/// <summary>Lets the right button pulse for a child who hesitates.</summary>
public sealed class GuidingState : HintState<GuidingStateDependency, AnswerChannel>
{
    const int TIME_DELAY = 3000;

    protected override Task ShowHint(CancellationToken visit)
    {
        Scene.ListAnswer.GetCorrectAnswer()!.ScaleLoop();
        return Wait.Milliseconds(TIME_DELAY, visit);
    }

    protected override void Finish(AnswerChannel? touch)
    {
        Scene.ListAnswer.GetCorrectAnswer()!.EndScaleLoop();
        Raise(new StateChannel(StateName.Status.GuidingFinish, touch));
    }
}

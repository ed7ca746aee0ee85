using PivranBase.Observer;

namespace Pivran.Game.ZorezudOvozove;

public sealed record GuidingStateDependency(ListAnswerController ListAnswer);

/// <summary>Lets the right button pulse for a child who hesitates. A tap meanwhile is handed on to the play.</summary>
public sealed class GuidingState : GameState<GuidingStateDependency>, EventListener<AnswerChannel>
{
    const int TIME_DELAY = 3000;
    const float PulseScale = 1.2f, PulseSeconds = 0.3f;

    AnswerController correctAnswer;

    public static void Pulse(AnswerController button) => button.ScaleLoop(PulseScale, PulseSeconds);

    public void OnMMEvent(AnswerChannel eventType) => Finish(eventType);

    protected override async Task Visit(object? data, CancellationToken visit)
    {
        ListenDuring(visit, this);
        correctAnswer = Scene.ListAnswer.GetCorrectAnswer()!;
        Pulse(correctAnswer);
        await Wait.Milliseconds(TIME_DELAY, visit);
        Finish(tap: null);
    }

    void Finish(AnswerChannel? tap)
    {
        correctAnswer.KillAnimation();
        correctAnswer.Scale(1, PulseSeconds);
        ObserverManager.TriggerEvent(new StateChannel(StateName.Status.GuidingFinish, tap));
    }
}

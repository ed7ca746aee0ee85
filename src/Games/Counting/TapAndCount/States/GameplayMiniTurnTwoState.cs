/*
 * Opens the number buttons and passes the picked one on to the result state. When its idle timer
 * of 7 seconds runs out, it asks for the hint instead.
 */
using PivranBase.Observer;

namespace Pivran.Game.LetCount;

public sealed record GameplayMiniTurnTwoDependency(List<ButtonAnswerController> ListButtonAnswer);

/// <summary>Waits for a number to be picked.</summary>
public sealed class GameplayMiniTurnTwoState : GameState<GameplayMiniTurnTwoDependency>, EventListener<AnswerChanel>
{
    readonly IdleTimer timer = new(seconds: 7);

    public override void OnUpdate()
    {
        if (timer.Tick()) Raise(new StateChanel(StateName.Status.GuidingStart));
    }

    public void OnMMEvent(AnswerChanel eventType)
    {
        // Whatever its type, a tap shows that the child is active, so it restarts the wait.
        timer.Reset();
        if (eventType.TypeEvent == AnswerChanel.Type.Answer)
            Raise(new StateChanel(StateName.Status.GameplayMiniTurnTwoFinish, eventType.Data));
    }

    protected override Task Visit(CancellationToken visit)
    {
        // Listening starts before the buttons open, so that no pick goes unheard.
        ListenDuring(visit, this);
        Scene.ListButtonAnswer.SetOpen(true);
        return Task.CompletedTask;
    }
}

namespace Pivran.XQ5.MGMC02;

public sealed record MGMC02NextTurnStateObjectDependency(List<MGMC02AnswerButton> AnswerButtons);

public sealed class MGMC02NextTurnState : GameState<MGMC02NextTurnStateObjectDependency>
{
    protected override Task Visit(CancellationToken visit)
    {
        Scene.AnswerButtons.ForEach(button => button.IsCorrect = false);
        Raise(new MGMC02GameEvent(GameEvent.StartInit));
        return Task.CompletedTask;
    }
}

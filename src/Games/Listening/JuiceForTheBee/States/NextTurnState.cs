namespace Pivran.Game.RidozAzo;

public sealed record NextTurnStateDependency(ListAnswerController ListAnswer, BlenderController Blender);

/// <summary>Counts the fruit. After the third come the next word and the next kind of fruit.</summary>
public sealed class NextTurnState : GameState<NextTurnStateDependency, int>
{
    protected override Task Visit(int maxTurn, CancellationToken visit)
    {
        Scene.ListAnswer.ResetDataAnswers();
        if (++StaticValue.CurrentMiniTurn >= RidozAzoAdapter.MAX_MINITURN)
        {
            StaticValue.CurrentTurn++;
            StaticValue.CurrentMiniTurn = 0;
            Scene.Blender.SetCurrentFruitType();
        }

        var isOver = StaticValue.CurrentTurn >= maxTurn;
        Raise(new StateChannel(isOver ? StateName.Status.EndGameStart : StateName.Status.NextTurnFinish));
        return Task.CompletedTask;
    }
}

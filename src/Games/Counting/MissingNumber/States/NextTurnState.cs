namespace Pivran.Game.NumberChallenge;

public sealed record NextTurnStateDependency(
    List<BarNumberController> ListBarNumber, List<ButtonAnswerController> ListButtonAnswer, BarQuestionController BarQuestion);

/// <summary>Sends the train and the blocks away, unless this was the last turn.</summary>
public sealed class NextTurnState : GameState<NextTurnStateDependency, int>
{
    const int DELAY1000 = 1000;

    protected override async Task Visit(int maxTurn, CancellationToken visit)
    {
        if (StaticValue.CurrentTurn >= maxTurn)
        {
            Raise(new StateChanel(StateName.Status.EndGameStart));
            return;
        }

        Scene.BarQuestion.MoveOut();
        HandleResetButtonAnswer();
        HandleResetBarNumber();
        await Wait.Milliseconds(DELAY1000, visit);
        Raise(new StateChanel(StateName.Status.NextTurnFinish));
    }

    void HandleResetButtonAnswer()
    {
        foreach (var button in Scene.ListButtonAnswer)
        {
            button.FadeButton(0);
            button.IsCorrect = false;
        }
    }

    void HandleResetBarNumber()
    {
        foreach (var bar in Scene.ListBarNumber)
        {
            bar.IsHidden = false;
            bar.FadeNumber(0);
        }
    }
}

namespace Pivran.Game.ChooseAnOption;

public sealed record NextTurnStateDependency(
    ListButtonAnswerController ListButtonAnswerController, BarQuestionController BarQuestion, NextTurnConfig NextTurnConfig);

/// <summary>Counts the turn and, unless it was the last, takes sign and cards away.</summary>
public sealed class NextTurnState : GameState<NextTurnStateDependency, int>
{
    protected override async Task Visit(int maxTurn, CancellationToken visit)
    {
        var (row, bar, config) = Scene;
        if (++StaticValue.CurrentTurn >= maxTurn)
        {
            await Wait.Milliseconds(config.Delay1000, visit);
            Raise(new StateChannel(StateName.Status.EndGameStart));
            return;
        }

        await bar.MoveBack(visit);
        await Task.WhenAll(ShrinkCards(visit), Wait.Milliseconds(config.Delay1000, visit));

        row.SetEnableHorizontalAndContentSize(true);
        row.ResetColorButtonAnswer();
        row.SetActiveAnswer(true);
        await Wait.Milliseconds(config.Delay1000 / 10, visit);
        row.SetEnableHorizontalAndContentSize(false);
        await Wait.Milliseconds(config.Delay1000 / 2, visit);
        Raise(new StateChannel(StateName.Status.NextTurnFinish));
    }

    async Task ShrinkCards(CancellationToken visit)
    {
        foreach (var card in Scene.ListButtonAnswerController.GetShuffleListButtonAnswer()) await card.Popup(0, 0.2f, visit);
    }
}

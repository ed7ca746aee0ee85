namespace Pivran.Game.PuzzleFun;

public sealed record NexTurnStateDependency(BackgroundBlackController BackgroundBlack, ListBoardController ListBoard);

/// <summary>Takes the board away in the dark, or ends the game with the last picture still large.</summary>
public sealed class NextTurnState : GameState<NexTurnStateDependency, int>
{
    protected override async Task Visit(int maxTurn, CancellationToken visit)
    {
        if (++StaticValue.CurrentTurn >= maxTurn)
        {
            Raise(new StateChannel(StateName.Status.EndGameStart));
            return;
        }

        await Scene.BackgroundBlack.SetAlpha(1, BackgroundBlackController.CurtainSeconds).Await(visit);
        await Wait.Milliseconds(250, visit);
        Scene.ListBoard.CurrentBoard.Owner.SetActive(false);
        Raise(new StateChannel(StateName.Status.InitFinish));
    }
}

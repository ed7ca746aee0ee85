/*
 * Counts the finished turn in the shared StaticValue.CurrentTurn, waits a second, and raises
 * InitFinish if turns remain or EndGameStart if not.
 */
namespace Pivran.Game.FindingRainbows;

public sealed record NextTurnStateDependency(ListButtonAnswerController ListButtonAnswerController);

/// <summary>Counts the turn, and pauses before the next or the end.</summary>
public sealed class NextTurnState : GameState<NextTurnStateDependency, int>
{
    const int Delay = 1000;

    protected override string LeftEarlyWarning => new StepName("NextTurnState", "OnEnter").Canceled;

    protected override async Task Visit(int maxTurn, CancellationToken visit)
    {
        // The count goes up before it is compared: with maxTurn 3, a count of 1 becomes 2 and play
        // goes on, while 2 becomes 3 and the game ends.
        var hasMoreTurns = ++StaticValue.CurrentTurn < maxTurn;
        if (hasMoreTurns) Scene.ListButtonAnswerController.GetCorrectButton().IsCorrect = false;
        await Wait.Milliseconds(Delay, visit);
        Raise(new StateChannel(hasMoreTurns ? StateName.Status.InitFinish : StateName.Status.EndGameStart));
    }
}

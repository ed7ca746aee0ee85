namespace Pivran.Game.ZorezudOvozove;

public sealed record NextTurnStateDependency(
    ListAnswerController ListAnswer, BarQuestionController BarQuestion, GridImageSizeController GridItems);

/// <summary>Clears the stall and asks for the next turn or the end. It is entered with the number of turns.</summary>
/// <param name="delay">Milliseconds of one step.</param>
public sealed class NextTurnState(int delay) : GameState<NextTurnStateDependency, int>
{
    const float VanishSeconds = 0.2f;

    protected override string LeftEarlyWarning => new StepName("NextTurnState", "OnEnter").Canceled;

    protected override async Task Visit(int maxTurn, CancellationToken visit)
    {
        var hasMore = ++StaticValue.CurrentTurn < maxTurn;
        await Wait.Milliseconds(delay / 2, visit);

        Run(_ => Scene.ListAnswer.MoveBackAnswers(VanishSeconds, visit));
        await Wait.Milliseconds(delay, visit);

        Scene.BarQuestion.PopupText(0, VanishSeconds);
        Scene.GridItems.FadeItems(0, VanishSeconds);
        await Wait.Milliseconds(delay / 2, visit);

        Scene.BarQuestion.MoveBack(0.5f);
        await Wait.Milliseconds(delay, visit);

        if (hasMore)
        {
            Scene.ListAnswer.ResetAnswers();
            Scene.GridItems.SetActiveItems(true);
        }

        await Wait.Milliseconds(delay, visit);
        Raise(new StateChannel(hasMore ? StateName.Status.InitStart : StateName.Status.EndGameStart));
    }
}

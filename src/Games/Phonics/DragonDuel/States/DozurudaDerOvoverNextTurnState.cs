namespace Pivran.Game.DozurudaDerOvover;

public sealed record NextTurnDependency(
    ListButtonAnswerController ListButtonAnswerController, QuestionController QuestionController,
    DataTurnController DataTurnController);

/// <summary>Lays out the next word, if there is one, and lets a second pass.</summary>
public sealed class DozurudaDerOvoverNextTurnState : GameState<NextTurnDependency, NextTurnData>
{
    protected override Task Visit(NextTurnData next, CancellationToken visit)
    {
        if (next.IsTurnOver)
        {
            return next.IsLastTurn
                ? GoOn("FINISH", StateName.Status.FinishStart, visit)
                : GoOn("NEXT TURN", StateName.Status.NextTurnFinish, visit);
        }

        var word = Scene.DataTurnController.ListMiniTurnData[next.CurrentMiniturn];
        Scene.ListButtonAnswerController.SetListAnswerCurrent(word.ListButtonAnswer.Count);
        Scene.QuestionController.SetQuestion(word);
        Scene.ListButtonAnswerController.SetListAnswer(word.ListButtonAnswer);
        return GoOn("NEXT MINI TURN", StateName.Status.IntroFinish, visit);
    }

    async Task GoOn(string trace, StateName.Status report, CancellationToken visit)
    {
        DebugPivran.Log(() => trace);
        await Wait.Milliseconds(1000, visit);
        Raise(new StateChannel(report));
    }
}

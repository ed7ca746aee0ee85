namespace Pivran.Game.DozurudaDerOvover;

public sealed record NextTurnDependency(
    DataTurnController DataTurnController, ListButtonAnswerController ListButtonAnswerController,
    QuestionController QuestionController);

/// <summary>Lays out the next word, if there is one, and lets a second pass.</summary>
public sealed class DozurudaDerOvoverNextTurnState : GameState<NextTurnDependency>
{
    protected override async Task Visit(object? data, CancellationToken visit)
    {
        var next = (NextTurnData)data!;
        if (!next.IsTurnOver)
        {
            DebugPivran.Log(() => "NEXT MINI TURN");
            var word = Scene.DataTurnController.ListMiniTurnData[next.CurrentMiniturn];
            Scene.QuestionController.SetQuestion(word);
            Scene.ListButtonAnswerController.SetListAnswer(word.ListButtonAnswer);
        }

        await Wait.Milliseconds(1000, visit);
        Raise(new StateChannel(next switch
        {
            { IsTurnOver: false } => StateName.Status.IntroFinish,
            { IsLastTurn: false } => StateName.Status.NextTurnFinish,
            _ => StateName.Status.FinishStart,
        }));
    }
}

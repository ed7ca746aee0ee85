/*
 * Stores the sentences, makes the first one current and lays out its board and pads, all without
 * waiting. The row must already have its starting island, which the title state sets through
 * InitMap.
 */
namespace Pivran.Game.LeapingFrog;

public sealed record InitDependency(
    ListObjectAnswerController ListObjectAnswerController, InitDataController InitDataController,
    BoardQuestionController BoardQuestionController);

/// <summary>Takes all sentences, and prepares the board and the row for the first one.</summary>
public sealed class LeapingFrogInitState : GameState<InitDependency, InitData>
{
    protected override Task Visit(InitData data, CancellationToken visit)
    {
        DebugPivran.Log(() => "Gotostate Init");
        Scene.InitDataController.ListLabelQuestion = data.ListQuestion;
        var first = Scene.InitDataController.SetListAnswerAllTurn(0);
        Scene.BoardQuestionController.Initquestion(first);
        // The pads get just the right words; the words offered for each pad stay in
        // InitDataController until GamePlay puts them on the tray.
        Scene.ListObjectAnswerController.InstanceLeapAnswer(first.ListAnswer, miniturnEnd: false, miniTurn: 0);
        DebugPivran.Log(() => "InitFinish");
        Raise(new StateChannel(StateName.Status.InitFinish));
        return Task.CompletedTask;
    }
}

/*
 * Turns the solved puzzle back into one picture and enlarges it. The whole picture appears before
 * the pieces and slots are hidden, so the board never looks empty. ResultFinish is raised with the
 * picture still large, and NextTurnState then either covers it or ends the game on it.
 */
using Pivran.Game.Helper;

namespace Pivran.Game.PuzzleFun;

public sealed record ResultStateDependency(ResultConfig ResultConfig, ListBoardController ListBoard, SceneObject PointCenter);

/// <summary>The pieces melt into the whole picture, which grows and says its word again.</summary>
public sealed class ResultState : GameState<ResultStateDependency>
{
    protected override async Task Visit(CancellationToken visit)
    {
        var board = Scene.ListBoard.CurrentBoard;
        var delay = Scene.ResultConfig.Delay500;
        await Wait.Milliseconds(2 * delay, visit);
        PlayAudioHelper.PlayAudio(Scene.ResultConfig.AudioGoodJob);
        board.SetActiveParentImage(true);
        Scene.ListBoard.SetActiveItemsforBoard(false);
        // The slots have to be hidden too, since they show the placed pictures.
        Scene.ListBoard.SetActiveTargetAnswerForBoard(false);
        board.FadeJambAndCrossbar(0, seconds: 1);
        // With a Delay500 of 500 this is 1500 ms, enough for the lines' fade of one second to end.
        await Wait.Milliseconds(3 * delay, visit);

        board.MoveOutParentImage(Scene.PointCenter.Position, seconds: 0.5f);
        board.ScaleParentImage(1.5f, seconds: 0.5f);
        await PlayAudioHelper.PlayAudio(board.AudioParentImage, visit, isShareAudioSource: true);
        await Wait.Milliseconds(2 * delay, visit);
        Raise(new StateChannel(StateName.Status.ResultFinish));
    }
}

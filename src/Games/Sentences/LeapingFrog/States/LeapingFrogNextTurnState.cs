/*
 * Either ends the game or moves on to the next sentence. The island just reached becomes the left
 * one, new pads and a new right island are added behind it, and the whole view scrolls until it
 * stands at the left mark. The frog then hops to its far side, and Intro1 follows.
 */
namespace Pivran.Game.LeapingFrog;

public sealed record NextTurnDependency(
    InitDataController InitDataController, ListObjectAnswerController ListObjectAnswerController,
    BoardQuestionController BoardQuestionController, MapController MapController, FrogController FrogController);

/// <summary>Lays out the next sentence behind the island that the frog has reached, and scrolls there.</summary>
public sealed class LeapingFrogNextTurnState : GameState<NextTurnDependency, NextTurnData>
{
    const float SlicesToShore = 3.5f, ScrollSeconds = 1;

    protected override async Task Visit(NextTurnData next, CancellationToken visit)
    {
        DebugPivran.Log(() => "NextTurnState");
        await Wait.Seconds(1, visit);
        if (next.IsTurnOver)
        {
            DebugPivran.Log(() => "FINISH");
            Raise(new StateChannel(StateName.Status.FinishStart));
            return;
        }

        var row = Scene.ListObjectAnswerController;
        var frog = Scene.FrogController;
        // CurrentMiniturn counts from 0: of 3 sentences, number 2 is the last and gets the closing
        // island.
        var isLast = next.CurrentMiniturn + 1 == next.MaxCountMiniTurn;
        var question = Scene.InitDataController.SetListAnswerAllTurn(next.CurrentMiniturn);
        Scene.BoardQuestionController.Initquestion(question);
        // Must come before InstanceLeapAnswer, which measures from SpaceStartCurrent and replaces
        // SpaceEndCurrent.
        row.SpaceStartCurrent = row.SpaceEndCurrent;
        row.InstanceLeapAnswer(question.ListAnswer, isLast, next.CurrentMiniturn);

        var offset = row.GetOffsetStart();
        // The frog scrolls by the same amount as the row, so it stays on its island.
        frog.MoveNextFrog(-offset, ScrollSeconds);
        Scene.MapController.MoveNext(-offset, ScrollSeconds);
        await row.MoveNext(-offset, ScrollSeconds).Await(visit);

        await frog.Jump(frog.GetPosFrog() + new Vector2(SlicesToShore * row.SpaceStartCurrent.GetSpace(), 0)).Await(visit);
        frog.AnimFrogIdle();
        Raise(new StateChannel(StateName.Status.IntroFinish));
    }
}

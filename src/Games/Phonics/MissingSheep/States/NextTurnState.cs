namespace Pivran.Game.RadoriruZeder;

public sealed record NextTurnStateDependency(
    BarQuestionController BarQuestionController, HandleTextReviewController HandleTextReviewController,
    NextTurnConfig NextTurnConfig, ListSheepQuestionController ListSheepQuestionController,
    ListSheepAnswerController ListSheepAnswerController, DoorController Door);

/// <summary>Clears the pasture behind the review's cover, or ends the game after the last word.</summary>
public sealed class NextTurnState : GameState<NextTurnStateDependency, int>
{
    const float FadeSeconds = 0.5f;

    protected override async Task Visit(int maxTurn, CancellationToken visit)
    {
        var delay = Scene.NextTurnConfig.Delay500;
        if (++StaticValue.CurrentTurn >= maxTurn)
        {
            await Wait.Milliseconds(2 * delay, visit);
            Raise(new StateChannel(StateName.Status.EndGameStart));
            return;
        }

        var review = Scene.HandleTextReviewController;
        var bar = Scene.BarQuestionController;
        bar.ScaleForeGround(0, seconds: 0.2f);
        review.ShrinkWord();
        await Wait.Milliseconds(delay, visit);
        review.FadeBackgroundCover(1, FadeSeconds);
        await Wait.Milliseconds(delay, visit);

        ResetSibling();
        Scene.ListSheepAnswerController.ResetPositionListAnswer();
        bar.ResetParentForeground();
        await Wait.Milliseconds(delay / 2, visit);
        await bar.MoveBack(visit);

        Scene.ListSheepQuestionController.SetPositionInDoor();
        review.FadeBackgroundCover(0, FadeSeconds);
        await Wait.Milliseconds(delay, visit);
        review.SetActiveBackgroundCover(false);
        Raise(new StateChannel(StateName.Status.NextTurnFinish));
    }

    void ResetSibling()
    {
        Scene.ListSheepQuestionController.Owner.MoveToFront();
        Scene.Door.Owner.MoveToFront();
        Scene.BarQuestionController.Owner.MoveToFront();
        Scene.ListSheepAnswerController.Owner.MoveToFront();
    }
}

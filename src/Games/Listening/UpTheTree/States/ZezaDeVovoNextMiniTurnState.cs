namespace Pivran.Game.ZezaDeVovo;

public sealed record NextMiniTurnDependency(
    BoughManager BoughManager, IntroGameController IntroGameController, TransformController TransformController,
    BirdController BirdController);

/// <summary>Tree, boughs and bird move down by half a screen, which brings the next bough to the middle.</summary>
public sealed class ZezaDeVovoNextMiniTurnState : GameState<NextMiniTurnDependency, NextTurnData>
{
    protected override async Task Visit(NextTurnData next, CancellationToken visit)
    {
        DebugPivran.Log(() => "goto state NextMiniTurnState");
        if (next.IsTurnOver)
        {
            Raise(new StateChannel(StateName.Status.FinishStart));
            return;
        }

        Scene.IntroGameController.ScrollNext();
        MoveBird();
        Scene.BoughManager.LoadNextNext(next.CurrentMiniturn + 1);
        await Scene.BoughManager.MoveNextBough(visit);
        Raise(new StateChannel(StateName.Status.NextMiniTurnFinish));
    }

    /// <summary>The bird rides down on the bough that it sits on.</summary>
    void MoveBird()
    {
        var place = Scene.BirdController.GetPosBird();
        var target = place with { Y = Scene.TransformController.BottomEdge.Y };
        Scene.BirdController.ScrollNextBird(place, target, BoughManager.TIME_MOVE);
    }
}

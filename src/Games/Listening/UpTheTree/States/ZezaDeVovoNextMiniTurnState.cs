namespace Pivran.Game.ZezaDeVovo;

public sealed record NextMiniTurnDependency(
    BoughManager BoughManager, IntroGameController IntroGameController, TransformController TransformController,
    BirdController BirdController);

/// <summary>Tree, boughs and bird move down by half a screen, which brings the next bough to the middle.</summary>
public sealed class ZezaDeVovoNextMiniTurnState : GameState<NextMiniTurnDependency>
{
    protected override async Task Visit(object? data, CancellationToken visit)
    {
        DebugPivran.Log(() => "goto state NextMiniTurnState");
        var next = (NextTurnData)data!;
        if (next.IsTurnOver)
        {
            Raise(new StateChannel(StateName.Status.FinishStart));
            return;
        }

        Scene.IntroGameController.ScrollNext();
        Scene.TransformController.Step(Scene.BirdController.Owner, ScrollPoint.BottomEdge);
        await Scene.BoughManager.MoveNextBough(next.CurrentMiniturn, visit);
        Raise(new StateChannel(StateName.Status.NextMiniTurnFinish));
    }
}

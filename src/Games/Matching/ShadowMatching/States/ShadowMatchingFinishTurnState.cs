/*
 * Decides what follows a completed turn, from the counts that the manager passes in. Either the
 * music stops and the end is announced, or NextTurn sends the manager back to Init.
 */
using PivranBase.Observer;

namespace Pivran.Game.ShadowMatching;

public sealed record FinishTurnDependency(ItemSystemController ItemSystemController);

/// <summary>Takes the pictures back for the next turn, or ends the game after the last.</summary>
public sealed class ShadowMatchingFinishTurnState : GameState<FinishTurnDependency, FinishTurnData>
{
    protected override Task Visit(FinishTurnData turns, CancellationToken visit)
    {
        // With three turns, counts 1 and 2 go on and 3 ends the game.
        if (turns.CurrentTurn >= turns.MaxTurn)
        {
            ObserverManager.TriggerEvent(new SoundChannel(SoundChannel.STOP_MUSIC));
            GameEnd.Announce(celebrate: true);
        }
        else
        {
            DebugPivran.Log(() => "NEXT TURN");
            Scene.ItemSystemController.Resetpos();
            Raise(new StateChannel(StateStatus.NextTurn));
        }

        return Task.CompletedTask;
    }
}

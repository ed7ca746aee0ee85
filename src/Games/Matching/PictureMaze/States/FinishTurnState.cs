/*
 * Closes a turn by replaying the solved path. The board first shuts its balls and changes the
 * pictures off the path, then the path's balls pulse one by one. FinishTurnFinish follows the last
 * wait, and the manager then starts another turn or ends the game.
 */
using Pivran.Game.Helper;

namespace Pivran.Game.FunMazes;

public sealed record FinishTurnDependency(
    AudioClip RightAudioClip, BoardGameController BoardGame, FireworkSystemController FireworkSystem,
    FinishTurnConfig FinishTurnConfig);

/// <summary>Leaves only the path, and runs along it with fireworks.</summary>
public sealed class FinishTurnState : GameState<FinishTurnDependency>
{
    const float PulseScale = 1.1f;

    protected override async Task Visit(CancellationToken visit)
    {
        var seconds = Scene.FinishTurnConfig.TimeEffectDelayPerItem;
        Scene.BoardGame.FinishTurn();
        foreach (var ball in Scene.BoardGame.GetFilteredAndSortedItems())
        {
            Scene.FireworkSystem.CreateFirework(ball.Owner.Position);
            // The size is put back here because ItemController.Init does not reset it for the next
            // turn.
            ball.ScaleTo(PulseScale, seconds, Ease.OutQuad).OnComplete(() => ball.Owner.Scale = Vector2.One);
            PlayAudioHelper.PlayAudio(Scene.RightAudioClip);
            await Wait.Seconds(seconds, visit);
        }

        Raise(new StateChannel(StateStatus.FinishTurnFinish));
    }
}

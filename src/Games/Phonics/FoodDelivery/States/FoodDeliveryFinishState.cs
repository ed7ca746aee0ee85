/*
 * Ends the game without waiting: stops the music, pauses the fish that the init state set moving,
 * and announces the end with a celebration.
 */
using PivranBase.Observer;

namespace Pivran.Game.FoodDelivery;

public sealed record FinishDependency(List<AnimFishController> ListAnimFish);

public sealed class FoodDeliveryFinishState : GameState<FinishDependency>
{
    protected override Task Visit(CancellationToken visit)
    {
        DebugPivran.Log(() => "Gotostate Finish");
        ObserverManager.TriggerEvent(new SoundChannel(SoundChannel.STOP_MUSIC));
        Scene.ListAnimFish.ForEach(fish => fish.PauseAnim());
        GameEnd.Announce(celebrate: true);
        return Task.CompletedTask;
    }
}

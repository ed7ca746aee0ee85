/*
 * Brings on the next group after a catch or a fall. An empty pool raises the finish without a
 * hand, which ends the game. Otherwise the zone and the touches are switched on again, and after
 * the third fall the world stops for a new hint.
 */
namespace Pivran.Game.BEIV01Dinosaur;

/// <param name="NumberTriggerObstacle">How often Zur has fallen in a row.</param>
public sealed record BEIV01DinosaurTriggerDoneStateData(int NumberTriggerObstacle)
{
    const int FallsUntilGuiding = 3;

    /// <summary>
    /// An exact match is enough, because the navigator starts again from 0 at this number.
    /// </summary>
    public bool NeedsGuiding => NumberTriggerObstacle == FallsUntilGuiding;
}

public sealed record BEIV01DinosaurTriggerDoneStateDataObjectDependecy(
    ItemPool ObjListItem, LoopBackGround LoopBackGround, BEIV01UserInput Zur, BEIV01Trigger Trigger);

/// <summary>Sends the next group, and lasts until Zur meets it.</summary>
public sealed class BEIV01DinosaurTriggerDoneState
    : GameState<BEIV01DinosaurTriggerDoneStateDataObjectDependecy, BEIV01DinosaurTriggerDoneStateData>
{
    protected override async Task Visit(BEIV01DinosaurTriggerDoneStateData data, CancellationToken visit)
    {
        if (Scene.ObjListItem.SendInto(Scene.LoopBackGround) is not { } itemSpawn)
        {
            Raise(new BEIV01DinosaurEvent(GameEvent.TriggerDoneFinish));
            return;
        }

        // Follows SendInto, since the zone looks at the world's last child, which is now the new
        // group.
        Scene.Trigger.IsTrigger = true;
        Scene.Zur.IsInput = true;
        // Raises nothing: the zone's own event moves the game on.
        if (!data.NeedsGuiding) return;

        await Scene.LoopBackGround.ItemAppear(visit);
        Scene.Zur.AwaitTouch();
        Raise(new BEIV01DinosaurEvent(GameEvent.TriggerDoneFinish, itemSpawn.Hand));
    }
}

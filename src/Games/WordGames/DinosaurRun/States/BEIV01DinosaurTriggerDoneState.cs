namespace Pivran.Game.BEIV01Dinosaur;

/// <param name="NeedsGuiding">Zur has fallen for the third time in a row.</param>
public sealed record BEIV01DinosaurTriggerDoneStateData(bool NeedsGuiding);

public sealed record BEIV01DinosaurTriggerDoneStateDataObjectDependecy(
    ItemPool ObjListItem, LoopBackGround LoopBackGround, BEIV01UserInput Zur, BEIV01Trigger Trigger);

/// <summary>Sends the next group, and lasts until Zur meets it.</summary>
public sealed class BEIV01DinosaurTriggerDoneState : GameState<BEIV01DinosaurTriggerDoneStateDataObjectDependecy>
{
    protected override async Task Visit(object? data, CancellationToken visit)
    {
        if (Scene.ObjListItem.SendInto(Scene.LoopBackGround) is not { } group)
        {
            Raise(new BEIV01DinosaurEvent(GameEvent.TriggerDoneFinish));
            return;
        }

        Scene.Trigger.IsTrigger = true;
        Scene.Zur.IsInput = true;
        if (data is not BEIV01DinosaurTriggerDoneStateData { NeedsGuiding: true }) return;

        await Scene.LoopBackGround.StopWhenItemAppears(visit);
        Scene.Zur.AwaitTouch();
        Raise(new BEIV01DinosaurEvent(GameEvent.TriggerDoneFinish, group.Hand));
    }
}

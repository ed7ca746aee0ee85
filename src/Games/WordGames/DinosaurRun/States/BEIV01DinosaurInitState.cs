/*
 * Fills the pool for the whole game from the turn's words and reports that it is ready.
 */
namespace Pivran.Game.BEIV01Dinosaur;

public sealed record BEIV01DinosaurInitStateData(BEIV01PlayData PlayData);

public sealed record BEIV01DinosaurInitStateDataObjectDependecy(ItemPool ObjListItem);

/// <summary>Fills the pool with every word twice, in two shuffled passes.</summary>
public sealed class BEIV01DinosaurInitState : GameState<BEIV01DinosaurInitStateDataObjectDependecy, BEIV01DinosaurInitStateData>
{
    protected override Task Visit(BEIV01DinosaurInitStateData data, CancellationToken visit)
    {
        var items = data.PlayData.LstItem;
        // Each half is shuffled by itself, so every word comes once before the first repeats:
        // three words make six groups.
        Scene.ObjListItem.Fill([.. Chance.Shuffled(items), .. Chance.Shuffled(items)]);
        DebugPivran.Log(() => "InitFinish");
        Raise(new BEIV01DinosaurEvent(GameEvent.InitFinish));
        return Task.CompletedTask;
    }
}

namespace Pivran.Engine;

/// <summary>Keeps things for reuse: last in, first out, nothing made in advance.</summary>
public sealed class ObjectPool<T>(
    Func<T> create, Action<T> onTake, Action<T> onReturn, Action<T> onDrop, int capacity, int maximum)
    where T : EngineObject
{
    readonly Stack<T> idle = new(capacity);
    readonly int maximum = maximum > 0 ? maximum : throw new ArgumentException("A pool must hold at least one.", nameof(maximum));

    public T Get()
    {
        while (idle.TryPeek(out var top) && top.IsDestroyed) idle.Pop();
        var thing = idle.TryPop(out var kept) ? kept : create();
        onTake(thing);
        return thing;
    }

    /// <summary>
    /// Takes a thing back; beyond the maximum it is dropped. One that is idle already would be handed out twice.
    /// </summary>
    public void Release(T thing)
    {
        if (thing.IsDestroyed) return;
        if (idle.Contains(thing))
        {
            Log.Warning($"{thing} was returned to its pool twice.");
            return;
        }

        onReturn(thing);
        if (idle.Count < maximum) idle.Push(thing);
        else onDrop(thing);
    }
}

namespace Pivran.Engine;

/// <summary>Finds and calls the components that answer a pointer event.</summary>
static class Handlers
{
    public static bool Has<T>(SceneObject target)
    {
        for (var i = 0; i < target.Components.Count; i++)
            if (target.Components[i] is { IsLive: true } and T) return true;
        return false;
    }

    public static SceneObject? Nearest<T>(SceneObject? from) => from is null || Has<T>(from) ? from : Nearest<T>(from.Parent);

    public static T[] On<T>(SceneObject? target) =>
        [.. target?.Components.Where(component => component.IsLive).OfType<T>() ?? []];

    /// <summary>The handlers of each object that has some, from that object upwards.</summary>
    public static List<T[]> Upwards<T>(SceneObject? from)
    {
        List<T[]> found = [];
        for (var at = Nearest<T>(from); at is not null; at = Nearest<T>(at.Parent)) found.Add(On<T>(at));
        return found;
    }

    public static void Call<T, TArgument>(T[] handlers, TArgument argument, Action<T, TArgument> call)
    {
        foreach (var handler in handlers)
        {
            try
            {
                if (handler is Component { IsDestroyed: false }) call(handler, argument);
            }
            catch (Exception failure)
            {
                Log.Exception(failure);
            }
        }
    }

    /// <summary>Runs listeners in the order in which they were added; one that fails ends only itself.</summary>
    public static void Raise(this Action? listeners)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners)) Log.Guard(listener);
    }

    /// <inheritdoc cref="Raise(Action)"/>
    public static void Raise<T>(this Action<T>? listeners, T value)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
        {
            try
            {
                listener(value);
            }
            catch (Exception failure)
            {
                Log.Exception(failure);
            }
        }
    }
}

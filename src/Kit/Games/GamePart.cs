/// <summary>A part of a game that hands out records by their type.</summary>
public abstract class GamePart : Component
{
    /// <summary>A record passes only as exactly its own type; numbers and texts are converted; nothing stays nothing.</summary>
    protected static T ConvertToType<T>(object? data) => (T)Convert.ChangeType(data, typeof(T))!;

    /// <summary>Builds the record of type <typeparamref name="T"/> with the maker that makes it; nothing if none does.</summary>
    protected static T Serve<T>(params ReadOnlySpan<Delegate> makers)
    {
        foreach (var maker in makers)
            if (maker.GetType() == typeof(Func<T>)) return ((Func<T>)maker)();
        return default!;
    }
}

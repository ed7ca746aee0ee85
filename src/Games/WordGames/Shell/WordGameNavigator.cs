namespace Pivran.XQ5;

/// <summary>Decides which state really follows a request and with what data, counts the turns and ends the game.</summary>
public abstract class WordGameNavigator<TState> : RoutedNavigator where TState : struct, Enum
{
    public sealed override (string State, object? Data) GetData(Adapter adapter, string eventName, object? eventData)
    {
        if (!Enum.TryParse<TState>(eventName, out var requested)) return Stay;
        var (state, data) = Route(adapter, requested, eventData);
        return ($"{state}", data);
    }

    /// <summary>The game's table. Answering with a name that has no state leaves the current one entered.</summary>
    protected abstract (TState State, object? Data) Route(Adapter adapter, TState requested, object? data);
}

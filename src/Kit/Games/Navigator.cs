/// <summary>Maps a game's named events to its next state.</summary>
public abstract class Navigator : Component
{
    protected int turn;

    /// <summary>The next state's name and data; an empty name for an event that leads nowhere.</summary>
    public abstract (string State, object? Data) GetData(Adapter adapter, string eventName, object? eventData);
}

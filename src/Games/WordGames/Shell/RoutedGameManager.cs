namespace Pivran.XQ5;

/// <summary>A game's channel whose events are named by texts.</summary>
public interface IRoutedEvent
{
    string EventName { get; }

    object? Data { get; }
}

/// <summary>Takes every event to the navigator and enters the state that it answers.</summary>
public abstract class RoutedGameManager<TChannel> : GameManager<TChannel> where TChannel : struct, IRoutedEvent
{
    /// <summary>The event with which the game begins, once the adapter has its turns.</summary>
    protected abstract string FirstEvent { get; }

    public sealed override void OnMMEvent(TChannel eventType)
    {
        // A hidden game must not follow the events of another that is being played.
        if (IsLive) Route(eventType.EventName, eventType.Data);
    }

    protected sealed override void Begin() => Route(FirstEvent, null);

    void Route(string eventName, object? eventData)
    {
        var (state, data) = navigator.GetData(adapter, eventName, eventData);
        Goto(state, data);
    }
}

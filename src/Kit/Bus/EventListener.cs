namespace PivranBase.Observer;

/// <summary>What all listeners have in common, so that one table can hold those of every channel.</summary>
public interface IEventListenerBase;

/// <summary>Hears the values raised on channel <typeparamref name="T"/> once it has subscribed.</summary>
public interface EventListener<T> : IEventListenerBase
{
    void OnMMEvent(T eventType);
}

/// <summary>A listener that cannot simply carry on after it has failed to handle an event.</summary>
public interface IGivesUpOnFailure
{
    void GiveUp();
}

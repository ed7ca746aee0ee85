namespace PivranBase.Observer;

public static class ComponentListening
{
    /// <summary>Subscribes a component that is an <see cref="EventListener{T}"/> until it is destroyed, hidden or not.</summary>
    public static void ListenWhileAlive<T>(this Component component) where T : struct
    {
        var listener = (EventListener<T>)component;
        listener.ObserverStartListening();
        component.DestroyToken.Register(listener.ObserverStopListening);
    }
}

namespace PivranBase.Observer;

/// <summary>Lets a listener subscribe itself. The bus never drops a listener: leaving is the listener's duty.</summary>
public static class EventRegister
{
    public static void ObserverStartListening<T>(this EventListener<T> caller) where T : struct =>
        ObserverManager.AddListener(caller);

    public static void ObserverStopListening<T>(this EventListener<T> caller) where T : struct =>
        ObserverManager.RemoveListener(caller);
}

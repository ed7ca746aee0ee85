namespace PivranBase.Observer;

/// <summary>
/// The event bus: a channel is a value type, and raising one calls its listeners at once, oldest first. Main thread only.
/// </summary>
public static class ObserverManager
{
    // A list is replaced, never changed, so a dispatch goes on over the listeners that it began with.
    static readonly Dictionary<Type, IEventListenerBase[]> _subscribersList = [];

    static ObserverManager() => Runtime.OnReset(() =>
    {
        _subscribersList.Clear();
        Raised = null;
    });

    /// <summary>Tells the tests of every channel on which something is raised, heard or not.</summary>
    internal static event Action<Type>? Raised;

    internal static IEnumerable<IEventListenerBase> Listeners => _subscribersList.Values.SelectMany(listeners => listeners);

    public static void AddListener<T>(EventListener<T> listener) where T : struct
    {
        if (!SubscriptionExists(typeof(T), listener)) _subscribersList[typeof(T)] = [.. ListenersOf(typeof(T)), listener];
    }

    public static void RemoveListener<T>(EventListener<T> listener) where T : struct
    {
        var others = Array.FindAll(ListenersOf(typeof(T)), known => !ReferenceEquals(known, listener));
        if (others.Length > 0) _subscribersList[typeof(T)] = others;
        else _subscribersList.Remove(typeof(T));
    }

    /// <summary>A listener that fails is logged; neither the raiser nor the other listeners notice.</summary>
    public static void TriggerEvent<T>(T newEvent) where T : struct
    {
        Raised?.Invoke(typeof(T));
        foreach (var listener in ListenersOf(typeof(T)))
        {
            try
            {
                ((EventListener<T>)listener).OnMMEvent(newEvent);
            }
            catch (Exception failure)
            {
                Log.Exception(failure);
                (listener as IGivesUpOnFailure)?.GiveUp();
            }
        }
    }

    static bool SubscriptionExists(Type type, IEventListenerBase receiver) =>
        Array.Exists(ListenersOf(type), known => ReferenceEquals(known, receiver));

    static IEventListenerBase[] ListenersOf(Type channel) => _subscribersList.GetValueOrDefault(channel, []);
}

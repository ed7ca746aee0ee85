using System.Collections.Immutable;

namespace Pivran.Support.NativeBridge;

/// <summary>The handlers of each message type, oldest first. A list once handed out never changes under its reader.</summary>
sealed class HandlerTable<THandler> where THandler : Delegate
{
    readonly Dictionary<string, ImmutableList<THandler>> handlers = [];

    public ImmutableList<THandler> this[string type] => handlers.GetValueOrDefault(type, []);

    public void Add(string type, THandler handler) => handlers[type] = this[type].Add(handler);

    public void Remove(string type, THandler handler)
    {
        handlers[type] = this[type].Remove(handler);
        if (handlers[type].IsEmpty)
            handlers.Remove(type);
    }
}

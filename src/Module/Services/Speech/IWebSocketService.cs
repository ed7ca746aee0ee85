namespace Pivran.Support.WebSocket;

/// <summary>The one web-socket connection of the process. Listeners stay subscribed from one connection to the next.</summary>
public interface IWebSocketService : IDisposable
{
    event Action? OnOpen;
    event Action<string>? OnMessage;
    event Action<string>? OnError;
    event Action? OnClose;

    bool IsOpen { get; }

    /// <summary>Replaces the present connection, which raises nothing more.</summary>
    /// <exception cref="UriFormatException"/>
    void Connect(string url);

    /// <summary>Dropped unless the connection is open.</summary>
    void Send(byte[] data);

    /// <inheritdoc cref="Send(byte[])"/>
    void Send(string text);
}

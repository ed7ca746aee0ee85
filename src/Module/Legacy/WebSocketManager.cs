/*
 * Finds a socket service on the first connect, keeps it for later ones, and passes its four events
 * on through events of its own, so listeners stay subscribed across reconnects.
 * InitializeAndConnect comes first; StartListeningForDisconnects then starts a routine that polls
 * the connection and reconnects when it is closed.
 */
using Pivran.Support;
using Pivran.Support.WebSocket;

namespace PivranBase.Record;

/// <summary>Keeps a connection to the scoring server open and relays its events. The recorder keeps its own.</summary>
public sealed class WebSocketManager : VobliSingleton<WebSocketManager>
{
    const float TIME_AWAIT_DISCONNECT = 1;

    static readonly TaggedLog log = new("[WebSocketManager]");

    IWebSocketService? _webSocketService;
    Routine? watcher;

    public event Action<string>? OnMessage, OnError;
    public event Action? OnOpen, OnClose;

    public bool IsOpen => _webSocketService?.IsOpen ?? false;

    public void InitializeAndConnect()
    {
        if (!Connect("Initial connect"))
            log.Info("IWebSocketService not found!");
    }

    public void Reconnect() => Connect("Reconnect");

    public void StartListeningForDisconnects()
    {
        // Stops an earlier watcher first, so that calling this twice does not leave two loops
        // reconnecting side by side.
        StopListeningForDisconnects();
        watcher = StartRoutine(Watch());
    }

    public void StopListeningForDisconnects() => watcher?.Stop();

    /// <summary>
    /// Without a service, which is the case before the first successful lookup, the data is dropped
    /// silently.
    /// </summary>
    public void SendData(byte[] data) => _webSocketService?.Send(data);

    public void SendData(string text) => _webSocketService?.Send(text);

    protected override void OnDestroy()
    {
        base.OnDestroy();
        if (_webSocketService is not { } service)
            return;

        Unsubscribe(service);
        service.Dispose();
    }

    bool Connect(string occasion)
    {
        _webSocketService ??= SupportSystem.Find<IWebSocketService>(SupportSystem.ServiceIDs.WebSocket);
        if (_webSocketService is not { } service)
            return false;

        // The same service object is reused, so without this each reconnect would add a second set
        // of handlers and relay every message twice. Removing handlers that were not added does
        // nothing.
        Unsubscribe(service);
        service.OnMessage += RelayMessage;
        service.OnError += RelayError;
        service.OnOpen += RelayOpen;
        service.OnClose += RelayClose;
        var address = PvRecorderUltis.NewSocketAddress();
        service.Connect(address);
        log.Info($"{occasion} requested to: {address}");
        return true;
    }

    void Unsubscribe(IWebSocketService service)
    {
        service.OnMessage -= RelayMessage;
        service.OnError -= RelayError;
        service.OnOpen -= RelayOpen;
        service.OnClose -= RelayClose;
    }

    IEnumerator<Yield> Watch()
    {
        while (true)
        {
            // A null service does not match, so the watcher does nothing until a connect has found
            // one.
            if (_webSocketService is { IsOpen: false })
            {
                log.Info("Connection lost. Reconnecting...");
                Reconnect();
            }
            yield return Yield.Seconds(TIME_AWAIT_DISCONNECT);
        }
    }

    void RelayMessage(string text) => OnMessage?.Invoke(text);

    void RelayError(string reason) => OnError?.Invoke(reason);

    void RelayOpen() => OnOpen?.Invoke();

    void RelayClose() => OnClose?.Invoke();
}

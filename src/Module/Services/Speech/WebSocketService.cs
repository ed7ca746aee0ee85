/*
 * Holds one socket line at a time and passes its events on through the service's own, so a
 * listener's subscription survives a new Connect. Sending while there is no line does nothing.
 */
namespace Pivran.Support.WebSocket;

public sealed class WebSocketService : ServiceBase, IWebSocketService
{
    SocketLine? webSocket;

    public event Action? OnOpen;
    public event Action<string>? OnMessage;
    public event Action<string>? OnError;
    public event Action? OnClose;

    public bool IsOpen => webSocket?.State == SocketState.Open;

    public override int GetServiceID() => (int)SupportSystem.ServiceIDs.WebSocket;

    public void Connect(string url)
    {
        Close();
        webSocket = new(url);
        // The handlers are attached before Open, so that nothing the line raises while opening is
        // missed.
        webSocket.Opened += () => OnOpen?.Invoke();
        webSocket.TextReceived += text => OnMessage?.Invoke(text);
        webSocket.Failed += HandleError;
        webSocket.Closed += () => OnClose?.Invoke();
        webSocket.Open();
    }

    public void Send(byte[] data) => webSocket?.Send(data);

    public void Send(string text) => webSocket?.Send(text);

    public void Close()
    {
        // Harmless without a line, so Connect, Dispose and OnDestroy can all call it.
        webSocket?.Close();
        webSocket = null;
    }

    public void Dispose() => Close();

    public void HandleError(string error) => OnError?.Invoke(error);

    protected override void OnDestroy() => Close();
}

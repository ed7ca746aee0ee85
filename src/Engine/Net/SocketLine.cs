using System.Net.WebSockets;
using System.Text;
using System.Threading.Channels;

namespace Pivran.Engine;

public enum SocketState { New, Connecting, Open, Closed }

/// <summary>
/// One web-socket connection, opened once. The network is served on a worker; the events arrive on the main thread, in
/// order, and the last is either <see cref="Closed"/> or <see cref="Failed"/>. Binary messages are not passed on.
/// </summary>
public sealed class SocketLine
{
    const int LongestMessage = 1 << 20;

    // More than a minute of streamed sound: a peer that is so far behind has stopped reading.
    const int MostFramesWaiting = 2000;

    static readonly TimeSpan ConnectLimit = TimeSpan.FromSeconds(15), GoodbyeLimit = TimeSpan.FromSeconds(2);
    static CancellationTokenSource currentRun = new();

    readonly Uri url;
    readonly CancellationToken run = currentRun.Token;
    readonly CancellationTokenSource stop = new();
    readonly Channel<(byte[] Bytes, WebSocketMessageType Type)> outgoing =
        System.Threading.Channels.Channel.CreateBounded<(byte[], WebSocketMessageType)>(MostFramesWaiting);
    PendingWork? connecting;

    static SocketLine() => Runtime.OnReset(() =>
    {
        currentRun.Cancel();
        currentRun = new();
    });

    /// <exception cref="UriFormatException">It is no ws or wss address.</exception>
    public SocketLine(string address)
    {
        url = new Uri(address, UriKind.Absolute);
        if (url.Scheme is not ("ws" or "wss")) throw new UriFormatException("Only ws and wss addresses are allowed.");
    }

    public event Action? Opened;
    public event Action<string>? TextReceived;

    /// <summary>The connection could not be made, broke, or was ended by the peer with a complaint.</summary>
    public event Action<string>? Failed;

    /// <summary>The peer ended the connection in good order.</summary>
    public event Action? Closed;

    public SocketState State { get; private set; }

    public void Open()
    {
        if (State != SocketState.New) throw new InvalidOperationException("A connection is opened only once.");
        State = SocketState.Connecting;
        connecting = PendingWork.Begin();
        Task.Run(async () =>
        {
            var failure = await Converse();
            Post(() => End(failure));
        });
    }

    /// <summary>Keeps the array until it is sent. Without an open connection nothing is sent.</summary>
    public void Send(byte[] bytes) => Send(bytes, WebSocketMessageType.Binary);

    public void Send(string text) => Send(Encoding.UTF8.GetBytes(text), WebSocketMessageType.Text);

    /// <summary>What has been sent still leaves, but no event is raised any more.</summary>
    public void Close()
    {
        if (State == SocketState.Closed) return;
        stop.CancelAfter(State == SocketState.Open ? GoodbyeLimit : TimeSpan.Zero);
        State = SocketState.Closed;
        connecting?.Dispose();
        outgoing.Writer.TryComplete();
    }

    void Send(byte[] bytes, WebSocketMessageType type)
    {
        if (State == SocketState.Open && !outgoing.Writer.TryWrite((bytes, type)))
            Post(() => End("The server has stopped reading."));
    }

    void End(string? failure)
    {
        Close();
        if (failure is null) Closed?.Invoke();
        else Failed?.Invoke(failure);
    }

    /// <returns>What went wrong, if anything did.</returns>
    async Task<string?> Converse()
    {
        using var life = CancellationTokenSource.CreateLinkedTokenSource(stop.Token, run);
        using var socket = new ClientWebSocket();
        try
        {
            // A proxy of the system could not reach a server on this machine.
            if (url.IsLoopback) socket.Options.Proxy = null;
            life.CancelAfter(ConnectLimit);
            await socket.ConnectAsync(url, life.Token);
            life.CancelAfter(Timeout.Infinite);
            Post(() =>
            {
                State = SocketState.Open;
                connecting!.Dispose();
                Opened?.Invoke();
            });

            _ = Write(socket, life.Token);
            return await Read(socket, life.Token);
        }
        catch (OperationCanceledException)
        {
            return "The server did not answer in time.";
        }
        catch (Exception failure)
        {
            return failure.GetBaseException().Message;
        }
        finally
        {
            await life.CancelAsync();
        }
    }

    async Task<string?> Read(WebSocket socket, CancellationToken life)
    {
        var message = new MemoryStream();
        var buffer = new byte[8192];
        while (await socket.ReceiveAsync(buffer, life) is { MessageType: not WebSocketMessageType.Close } piece)
        {
            if (piece.MessageType == WebSocketMessageType.Binary) continue;
            message.Write(buffer, 0, piece.Count);
            if (message.Length > LongestMessage) return "The server's message is too long.";
            if (!piece.EndOfMessage) continue;

            var text = Encoding.UTF8.GetString(message.ToArray());
            message.SetLength(0);
            Post(() => TextReceived?.Invoke(text));
        }

        await SayGoodbye(socket, life);
        return socket.CloseStatus is WebSocketCloseStatus.NormalClosure or WebSocketCloseStatus.Empty
            ? null
            : $"The server closed the connection ({socket.CloseStatus}): {socket.CloseStatusDescription}";
    }

    async Task Write(WebSocket socket, CancellationToken life)
    {
        try
        {
            await foreach (var (bytes, type) in outgoing.Reader.ReadAllAsync(life))
                await socket.SendAsync(bytes, type, endOfMessage: true, life);
            await SayGoodbye(socket, life);
        }
        catch (Exception failure) when (failure is WebSocketException or OperationCanceledException or ObjectDisposedException)
        {
            // The reader meets the same end, and tells of it.
        }
    }

    static async Task SayGoodbye(WebSocket socket, CancellationToken life)
    {
        try
        {
            await socket.CloseOutputAsync(WebSocketCloseStatus.NormalClosure, null, life);
        }
        catch (WebSocketException)
        {
            // It has been said already, or the peer did not wait for it.
        }
    }

    void Post(Action action) => MainThread.Post(() =>
    {
        if (State != SocketState.Closed && !run.IsCancellationRequested) action();
    });
}

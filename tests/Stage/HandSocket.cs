using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;
using System.Net.WebSockets;
using System.Security.Cryptography;
using System.Text;

namespace Pivran.Testing;

/// <summary>A web-socket server that says only what the test tells it to, to whoever called last.</summary>
public sealed class HandSocket : IDisposable
{
    readonly TcpListener listener = new(IPAddress.Loopback, 0);
    volatile WebSocket? latest;

    public HandSocket()
    {
        listener.Start();
        Address = $"http://{listener.LocalEndpoint}";
        Task.Run(async () =>
        {
            while (true) _ = Serve(await listener.AcceptTcpClientAsync());
        });
    }

    public string Address { get; }

    /// <summary>One for each connection.</summary>
    public ConcurrentQueue<string> Paths { get; } = [];

    public ConcurrentQueue<(WebSocketMessageType Type, byte[] Bytes)> Frames { get; } = [];

    public void Say(string text, WebSocketMessageType type = WebSocketMessageType.Text) =>
        Task.Run(() => latest!.SendAsync(Encoding.UTF8.GetBytes(text), type, endOfMessage: true, default)).Wait();

    public void Close(WebSocketCloseStatus status, string reason = "") =>
        Task.Run(() => latest!.CloseOutputAsync(status, reason, default)).Wait();

    public void HangUp() => latest!.Abort();

    public void Dispose()
    {
        listener.Dispose();
        latest?.Abort();
    }

    async Task Serve(TcpClient caller)
    {
        using var wire = caller.GetStream();
        var (reader, head) = (new StreamReader(wire), new List<string>());
        while (await reader.ReadLineAsync() is { Length: > 0 } line) head.Add(line);

        var key = head.Single(line => line.StartsWith("Sec-WebSocket-Key")).Split(' ')[1];
        var proof = Convert.ToBase64String(SHA1.HashData(Encoding.ASCII.GetBytes(key + "258EAFA5-E914-47DA-95CA-C5AB0DC85B11")));
        using var socket = latest = WebSocket.CreateFromStream(wire, new() { IsServer = true });
        Paths.Enqueue(head[0].Split(' ')[1]);
        await wire.WriteAsync(Encoding.ASCII.GetBytes(
            $"HTTP/1.1 101 Switching\r\nConnection: Upgrade\r\nUpgrade: websocket\r\nSec-WebSocket-Accept: {proof}\r\n\r\n"));

        var (frame, buffer) = (new MemoryStream(), new byte[8192]);
        while (await socket.ReceiveAsync(buffer, default) is { MessageType: not WebSocketMessageType.Close } piece)
        {
            frame.Write(buffer, 0, piece.Count);
            if (!piece.EndOfMessage) continue;
            Frames.Enqueue((piece.MessageType, frame.ToArray()));
            frame.SetLength(0);
        }
    }
}

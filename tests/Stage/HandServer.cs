using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Pivran.Testing;

/// <summary>A server that answers nothing by itself: the test takes each request and says when, and what, goes back.</summary>
public sealed class HandServer : IDisposable
{
    readonly TcpListener listener = new(IPAddress.Loopback, 0);
    readonly ConcurrentQueue<HeldRequest> waiting = [], all = [];
    readonly Stage stage;

    public HandServer(Stage stage)
    {
        this.stage = stage;
        listener.Start();
        Address = $"http://{listener.LocalEndpoint}";
        Task.Run(Accept);
    }

    /// <summary>Nothing listens on the first port.</summary>
    public const string Absent = "http://127.0.0.1:1";

    public string Address { get; }

    public int RequestCount => all.Count;

    /// <summary>Runs frames until a request has come.</summary>
    public HeldRequest Next()
    {
        HeldRequest? request = null;
        stage.Until(() => waiting.TryDequeue(out request), what: "a request");
        return request!;
    }

    public List<HeldRequest> Next(int count) => [.. Enumerable.Range(0, count).Select(_ => Next())];

    public void Dispose()
    {
        listener.Dispose();
        foreach (var request in all)
            request.HangUp();
    }

    async Task Accept()
    {
        while (true)
        {
            var socket = await listener.AcceptSocketAsync();
            _ = Task.Run(() => Read(socket));
        }
    }

    async Task Read(Socket socket)
    {
        // Latin-1 keeps one character for each byte, so that the stated length counts characters.
        var reader = new StreamReader(new NetworkStream(socket), Encoding.Latin1);
        if ((await reader.ReadLineAsync())?.Split(' ') is not [var method, var target, _])
            return;

        var headers = new Dictionary<string, string>(StringComparer.OrdinalIgnoreCase);
        while ((await reader.ReadLineAsync())?.Split(": ", 2) is [var name, var value])
            headers[name] = value;
        var body = new char[int.Parse(headers.GetValueOrDefault("Content-Length", "0"))];
        if (body.Length > 0)
            await reader.ReadBlockAsync(body);

        var request = new HeldRequest(socket, method, target, headers, Encoding.UTF8.GetString(Encoding.Latin1.GetBytes(body)));
        all.Enqueue(request);
        waiting.Enqueue(request);
    }
}

/// <param name="Target">Path and query.</param>
public sealed record HeldRequest(
    Socket Socket, string Method, string Target, IReadOnlyDictionary<string, string> Headers, string Body)
{
    public void Answer(int status = 200, string body = "", params string[] headers)
    {
        Begin(status, body, [$"Content-Length: {Encoding.UTF8.GetByteCount(body)}", .. headers]);
        HangUp();
    }

    /// <summary>Sends the headers and the first of the body, and leaves the connection open.</summary>
    public void Begin(int status, string body, params string[] headers) =>
        Send($"HTTP/1.1 {status} {(HttpStatusCode)status}\r\n"
            + $"{string.Concat(headers.Select(line => line + "\r\n"))}Connection: close\r\n\r\n{body}");

    public void Send(string text) => Socket.Send(Encoding.UTF8.GetBytes(text));

    public void HangUp() => Socket.Dispose();
}

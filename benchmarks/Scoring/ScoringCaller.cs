using System.Diagnostics;
using System.Net.WebSockets;
using System.Text.Json;
using Pivran.Server;

namespace Pivran.Benchmarks;

/// <summary>A recording without a score has 0, and no words.</summary>
sealed record ScoringAnswer(float Score, float[] Words);

/// <summary>Has recordings scored over the socket, as the module does.</summary>
sealed class ScoringCaller : IDisposable
{
    const int Result = 1, Acknowledgement = 2;

    readonly ClientWebSocket socket = new() { Options = { Proxy = null } };
    readonly byte[] buffer = new byte[1 << 16];
    readonly int account;

    public ScoringCaller(ServerWelcome server)
    {
        account = server.UserId;
        socket.ConnectAsync(new($"{server.Address.Replace("http", "ws")}/ws/v3/benchmark_abc123"), default).Wait();
    }

    /// <summary>For each answer, the milliseconds since its sound began to be sent, which is all at once.</summary>
    public List<double> Times { get; } = [];

    public ScoringAnswer Score(byte[] samples, string target)
    {
        var start = Stopwatch.GetTimestamp();
        Send(samples);
        Send(JsonSerializer.SerializeToUtf8Bytes(new { type = Result, profile_id = account, target }));
        var answer = Receive();
        while (answer.GetProperty("type").GetInt32() != Result)
            answer = Receive();
        Times.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        Send(JsonSerializer.SerializeToUtf8Bytes(new { type = Acknowledgement }));

        float[] words = [.. answer.GetProperty("data").GetProperty("phonemes").EnumerateArray().Select(ScoreOf)];
        return new(words.Length == 0 ? 0 : ScoreOf(answer.GetProperty("data")), words);
    }

    public void Dispose() => socket.Dispose();

    static float ScoreOf(JsonElement scored) => scored.GetProperty("score").GetSingle();

    void Send(byte[] frame) => socket.SendAsync(frame, WebSocketMessageType.Binary, endOfMessage: true, default).Wait();

    JsonElement Receive() => JsonElement.Parse(buffer.AsSpan(0, socket.ReceiveAsync(buffer, default).Result.Count));
}

using System.Diagnostics;
using System.Net.WebSockets;
using System.Runtime.InteropServices;
using System.Text.Json;
using System.Text.RegularExpressions;

namespace Pivran.Server;

/// <summary>
/// One connection. The caller streams sound, and names the text only at the end, or when the server has heard a silence and
/// asks. It acknowledges the result that it takes, and the next utterance begins.
/// </summary>
sealed partial class Hearing(WebSocket socket, ServerMemory memory, CancellationToken gone)
{
    const int MostSeconds = 60, LargestFrame = 1 << 20;
    const int Result = 1, Acknowledgement = 2, Silence = 4;

    // In seconds. After the short silence a good score ends the turn; a child who is still thinking has until the long one.
    const float ShortSilence = 0.7f, LongSilence = 2.5f, BetweenLooks = 0.2f;

    Turn turn = new();

    /// <summary>The timestamp of the caller's last frame, or of its arrival.</summary>
    public long LastHeard { get; private set; } = Stopwatch.GetTimestamp();

    /// <summary>Ends the connection at once; from any thread.</summary>
    public void Drop() => socket.Abort();

    public async Task Run()
    {
        try
        {
            while (await Receive() is { } frame)
            {
                LastHeard = Stopwatch.GetTimestamp();
                await (AsMessage(frame) is { } message ? Answer(message) : Hear(frame));
            }
            await socket.CloseOutputAsync(WebSocketCloseStatus.NormalClosure, null, gone);
        }
        catch (Refusal refusal)
        {
            // The caller has broken the protocol, and would take any message for a result.
            using var patience = CancellationTokenSource.CreateLinkedTokenSource(gone);
            patience.CancelAfter(TimeSpan.FromSeconds(5));
            await socket.CloseAsync((WebSocketCloseStatus)refusal.Code, refusal.Message, patience.Token);
        }
    }

    async Task<byte[]?> Receive()
    {
        var frame = new MemoryStream();
        var buffer = new byte[4096];
        while (await socket.ReceiveAsync(buffer, gone) is { MessageType: not WebSocketMessageType.Close } piece)
        {
            frame.Write(buffer, 0, piece.Count);
            if (frame.Length > LargestFrame)
                throw Refuse(WebSocketCloseStatus.MessageTooBig, "The frame is too large.");
            if (piece.EndOfMessage)
                return frame.ToArray();
        }
        return null;
    }

    /// <summary>Sound and JSON both come in binary frames, and a sample may well begin with a brace.</summary>
    static Message? AsMessage(byte[] frame)
    {
        try
        {
            return frame is [(byte)'{', .., (byte)'}'] ? JsonSerializer.Deserialize<Message>(frame, Json.Options) : null;
        }
        catch (JsonException)
        {
            return null;
        }
    }

    async Task Hear(byte[] frame)
    {
        if (frame.Length % sizeof(float) != 0)
            throw Refuse(WebSocketCloseStatus.InvalidPayloadData, "The frame is neither samples nor a message.");
        if (turn.IsOver)
            return;

        turn.Sound.Add(MemoryMarshal.Cast<byte, float>(frame));
        if (turn.Sound.Seconds > MostSeconds)
            throw Refuse(WebSocketCloseStatus.MessageTooBig, "The recording is too long.");
        if (turn.HasAsked || turn.Sound.Seconds < turn.NextLook)
            return;

        turn.NextLook = turn.Sound.Seconds + BetweenLooks;
        if (Utterance.In(turn.Sound) is not { SecondsOfSilenceSince: >= ShortSilence and var silence })
            return;

        var isSameSilence = turn.Sound.Seconds - silence < turn.AskedAt;
        if (isSameSilence && silence < LongSilence)
            return;

        turn.HasAsked = true;
        turn.AskedAt = turn.Sound.Seconds;
        await Send(new { message = "", type = Silence });
    }

    async Task Answer(Message message)
    {
        if (message.Type == Acknowledgement)
        {
            turn = new();
            return;
        }

        // The caller's "profile" is the account.
        if (!memory.HasSignedIn(message.ProfileId))
            throw Refuse(WebSocketCloseStatus.PolicyViolation, "The account is unknown.");

        if (turn.IsOver)
            return;

        var pieces = Pieces(message.Target ?? "");
        var verdict = (await Scorer.Shared).Judge(turn.Sound, pieces);
        var endsEarly = turn.HasAsked && EndsTurn(verdict);

        // A result that ends nothing is passed over while the caller records, and taken if it has stopped meanwhile.
        turn.IsOver = endsEarly;
        turn.HasAsked = false;
        var scored = verdict as Verdict.Scored;
        await Send(new
        {
            message = (verdict as Verdict.Unscored)?.Reason ?? "",
            type = Result,
            early_stop = endsEarly,
            data = new
            {
                status = scored is not null,
                sentence = message.Target,
                request_id = Guid.NewGuid(),
                score = Rounded(scored?.Score),
                pronunciation_score = Rounded(scored?.Score),
                speaking_rate = Rounded(pieces.Length * 60 / scored?.Speech.Seconds),
                phonemes = pieces.Zip(scored?.Words ?? [], (text, score) => new { text, score = Rounded(score) }),
            },
        });
    }

    static bool EndsTurn(Verdict verdict) => verdict switch
    {
        // The whole score alone would cut off a child who pauses before the last word of a sentence.
        Verdict.Scored { Score: >= Scorer.PassMark, Words: [.., >= Scorer.PassMark] } => true,
        Verdict.Scored scored => scored.Speech.SecondsOfSilenceSince >= LongSilence,
        _ => verdict is Verdict.BadText,
    };

    /// <summary>Each word with what follows it. The caller colours by the pieces' lengths, so they leave nothing out.</summary>
    static string[] Pieces(string target) =>
        [.. WordWithItsMarks().Matches(target.TrimStart('\'', '.', '!', '?')).Select(piece => piece.Value)];

    Task Send(object message) =>
        socket.SendAsync(Json.Bytes(message), WebSocketMessageType.Text, endOfMessage: true, gone);

    static float? Rounded(float? number) => number is { } value ? MathF.Round(value, 1) : null;

    static Refusal Refuse(WebSocketCloseStatus status, string reason) => new((int)status, reason);

    [GeneratedRegex(@"\G\W*\w\S*\W*")]
    private static partial Regex WordWithItsMarks();

    sealed record Message(int Type, int ProfileId, string? Target);

    sealed class Turn
    {
        public readonly Spectrogram Sound = new();
        public float NextLook, AskedAt;
        public bool HasAsked, IsOver;
    }
}

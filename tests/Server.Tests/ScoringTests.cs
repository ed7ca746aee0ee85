using System.Net;
using System.Net.WebSockets;
using System.Runtime.InteropServices;
using System.Text;
using Newtonsoft.Json.Linq;

namespace Pivran.Server.Tests;

public sealed class ScoringTests : IAsyncLifetime
{
    const int Rate = Stranger.Rate, Good = 60;

    readonly TestServer server = TestServer.WithLibrary();
    readonly ClientWebSocket socket = new() { Options = { Proxy = null } };
    readonly CancellationToken patience = new CancellationTokenSource(TimeSpan.FromMinutes(3)).Token;

    public Task InitializeAsync() => socket.ConnectAsync(Address("12_aB3xyZ"), patience);

    public Task DisposeAsync()
    {
        socket.Dispose();
        server.Dispose();
        return Task.CompletedTask;
    }

    [Theory]
    [InlineData(1, 0)]
    [InlineData(1.45f, 0)]
    [InlineData(1.2f, 0.02f)]
    public async Task In_an_unknown_voice_the_right_word_scores_above_a_wrong_one_nine_times_in_ten(float height, float noise)
    {
        List<(float Right, float Wrong)> pairs = [];
        foreach (var (index, word) in Stranger.Words.Index())
        {
            var said = InRoom(Higher(Stranger.Says(word).Samples, height), noise);
            var right = (float?)(await Score(said, word))["score"] ?? 0;
            var wrong = (float?)(await Score(said, Stranger.Words[(index + 7) % 20]))["score"] ?? 0;
            pairs.Add((right, wrong));
        }

        Assert.InRange(pairs.Count(pair => pair.Right > pair.Wrong), 18, 20);
        Assert.InRange(pairs.Count(pair => pair.Right >= Good), 15, 20);
        Assert.InRange(pairs.Count(pair => pair.Wrong >= Good), 0, 3);
    }

    [Fact]
    public async Task Silence_and_noises_get_no_score()
    {
        var (random, rumble) = (new Random(1), 0f);
        float Hiss() => random.NextSingle() - 0.5f;
        Func<int, float>[] sounds =
        [
            _ => 0,
            _ => float.NaN,
            _ => Hiss(),
            at => at / 8000 == 1 ? Hiss() : 0,
            at => at / 8000 == 1 ? rumble = 0.97f * rumble + 0.1f * Hiss() : 0,
            at => 0.3f * MathF.Sin(at * MathF.Tau * 200 / Rate),
            at => Hiss() * MathF.Exp(-(at % 7000) / 200f),
        ];
        var ogg = File.ReadAllBytes(Path.Combine(TestServer.Repository, "src/Shared/Microphone/microphone-on.ogg"));
        var blip = AudioClip.Decode(ogg, "blip");
        var recordings = sounds.Select(sound => Enumerable.Range(0, 2 * Rate).Select(sound).ToArray())
            .Append(InRoom([.. new float[999], .. Higher(blip.Samples, (float)blip.Rate / Rate)], noise: 0))
            .Append([]);

        foreach (var recording in recordings)
        {
            var result = await Score(recording, "cat");
            Assert.Equal((false, null), ((bool)result["status"]!, result["score"]));
        }
    }

    [Fact]
    public async Task A_sentence_is_scored_word_by_word_in_pieces_that_cover_its_text()
    {
        const string Sentence = "Good night, little bird!";
        var said = InRoom(Stranger.Says(Sentence).Samples, noise: 0.003f);

        var right = await Score(said, Sentence);
        var oneWrong = (await Score(said, "Good night, little fish!"))["phonemes"]!
            .Select(piece => (float)piece["score"]!).ToList();

        Assert.Equal(["Good ", "night, ", "little ", "bird!"], right["phonemes"]!.Select(piece => (string)piece["text"]!));
        Assert.InRange((float)right["score"]!, Good, 100);
        Assert.Equal(oneWrong.Min(), oneWrong[3]);
        Assert.InRange(oneWrong[3], 0, Good);
        Assert.InRange((float)(await Score(said, "Is the hat on the cow?"))["score"]!, 0, Good);
    }

    [Fact]
    public async Task A_wrong_try_keeps_the_turn_open_and_the_right_one_ends_it_early()
    {
        foreach (var (word, ends) in new[] { ("moon", false), ("apple", true) })
        {
            await Stream([.. Stranger.Says(word).Samples, .. new float[Rate]]);
            Assert.Equal(4, (int)(await Receive())!["type"]!);
            await Name("Apple");
            Assert.Equal(ends, (bool)(await Receive())!["early_stop"]!);
        }
    }

    [Fact]
    public async Task A_child_who_pauses_before_the_last_word_is_not_cut_off()
    {
        await Stream([.. Stranger.Says("Good night, little bird!").Samples, .. new float[Rate]]);
        Assert.Equal(4, (int)(await Receive())!["type"]!);

        await Name("Good night, little bird! Look!");

        var result = (await Receive())!;
        Assert.InRange((float)result["data"]!["score"]!, Good, 100);
        Assert.False((bool)result["early_stop"]!);
    }

    [Fact]
    public async Task Every_sentence_of_every_story_can_be_asked_for()
    {
        var sentences = Directory.GetDirectories(Path.Combine(TestServer.Repository, "library/stories"))
            .SelectMany(story => Directory.GetFiles(story, "*.ogg", SearchOption.AllDirectories))
            .Select(file => Recording.Of(File.ReadAllBytes(file)).Text);

        foreach (var sentence in sentences)
        {
            await Name(sentence.Replace("\"", "\\\""));
            Assert.True(await Receive() != null, socket.CloseStatusDescription);
        }
    }

    [Theory]
    [InlineData("the platypus", TestServer.UserId, 1, "There is no voice for \"platypus\".")]
    [InlineData("?!", TestServer.UserId, 1, "The target must have 1 to 40 words.")]
    [InlineData("cat", 8, 1, "The account is unknown.")]
    [InlineData("cat", TestServer.UserId, 61, "The recording is too long.")]
    public async Task What_cannot_be_scored_is_refused_with_the_reason(string target, int account, int seconds, string reason)
    {
        await Stream(new float[seconds * Rate]);
        await Name(target, account);

        Assert.Null(await Receive());
        Assert.NotEqual(WebSocketCloseStatus.NormalClosure, socket.CloseStatus);
        Assert.Equal(reason, socket.CloseStatusDescription);
    }

    [Theory]
    [InlineData("12_aB3xyZ", "https://example.org", HttpStatusCode.Forbidden)]
    [InlineData("nobody", null, HttpStatusCode.BadRequest)]
    public async Task Web_pages_and_nameless_callers_are_turned_away(string caller, string? origin, HttpStatusCode status)
    {
        using var other = new ClientWebSocket { Options = { Proxy = null, CollectHttpResponseDetails = true } };
        other.Options.SetRequestHeader("Origin", origin);

        await Assert.ThrowsAsync<WebSocketException>(() => other.ConnectAsync(Address(caller), patience));
        Assert.Equal(status, other.HttpStatusCode);
    }

    Uri Address(string caller) => new($"{server.Address.Replace("http", "ws")}/ws/v3/{caller}");

    async Task<JToken> Score(float[] samples, string target)
    {
        await Stream(samples);
        await Name(target);
        var answer = await Receive();
        while ((int)answer!["type"]! == 4)
            answer = await Receive();
        await Send("""{"type":2}"""u8.ToArray());
        return answer["data"]!;
    }

    async Task Stream(float[] samples)
    {
        foreach (var chunk in samples.Chunk(800))
            await Send(MemoryMarshal.AsBytes(chunk.AsSpan()).ToArray());
    }

    Task Name(string target, int account = TestServer.UserId) =>
        Send(Encoding.UTF8.GetBytes($$"""{"profile_id":"{{account}}","user_id":"3","target":"{{target}}","type":"1"}"""));

    Task Send(byte[] frame) => socket.SendAsync(frame, WebSocketMessageType.Binary, endOfMessage: true, patience);

    async Task<JToken?> Receive()
    {
        var buffer = new byte[16384];
        var piece = await socket.ReceiveAsync(buffer, patience);
        return piece.MessageType == WebSocketMessageType.Text
            ? JToken.Parse(Encoding.UTF8.GetString(buffer, 0, piece.Count))
            : null;
    }

    /// <summary>Played faster, pitch and resonances rise together, as from a man to a child.</summary>
    static float[] Higher(float[] samples, float times) => [.. Enumerable.Range(0, (int)((samples.Length - 1) / times))
        .Select(at => at * times)
        .Select(at => float.Lerp(samples[(int)at], samples[Math.Min((int)at + 1, samples.Length - 1)], at % 1))];

    static float[] InRoom(float[] samples, float noise)
    {
        var (random, rush) = (new Random(samples.Length), 0f);
        return [.. samples.Concat(new float[Rate / 2])
            .Select(sample => sample + noise * (rush = 0.7f * rush + random.NextSingle() - 0.5f))];
    }
}

using System.Net;
using System.Net.WebSockets;
using System.Runtime.InteropServices;
using System.Text;
using System.Text.Json;
using Newtonsoft.Json.Linq;

namespace Pivran.Server.Tests;

public sealed class ScoringTests : IAsyncLifetime
{
    const int Rate = Stranger.Rate, Good = 60;
    const string NoSpeech = "No speech was heard.";

    readonly TestServer server = TestServer.Empty();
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
    [InlineData(1.4f, 0)]
    [InlineData(1.2f, 0.02f)]
    public async Task Right_words_pass_and_wrong_ones_fail_in_a_high_voice_and_in_noise_too(float height, float noise)
    {
        List<(float Right, float Wrong)> pairs = [];
        foreach (var (index, word) in Stranger.Words.Index())
        {
            var said = InRoom(Higher(Stranger.Says(word).Samples, height), noise);
            var right = (float?)(await Score(said, word))["score"] ?? 0;
            var wrong = (float?)(await Score(said, Stranger.Words[(index + 7) % 20]))["score"] ?? 0;
            pairs.Add((right, wrong));
        }

        Assert.InRange(pairs.Count(pair => pair.Right > pair.Wrong), 19, 20);
        Assert.InRange(pairs.Count(pair => pair.Right >= Good), 17, 20);
        Assert.InRange(pairs.Count(pair => pair.Wrong >= Good), 0, 2);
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
            at => at / 8000 == 1 ? 0.3f * MathF.Sin(at * MathF.Tau * 200 / Rate) : 0,
            at => (at / 8000 == 1 ? 0.3f * MathF.Sin(at * MathF.Tau * 440 / Rate) : 0) + 0.05f * Hiss(),
            at => at / 8000 == 1 ? at * 130 % Rate * 0.3f / Rate - 0.15f : 0,
            at => (at / 8000 == 1 ? MathF.Abs(at * 440f / Rate % 1 - 0.5f) - 0.25f : 0) + 0.05f * Hiss(),
            at => Hiss() * MathF.Exp(-(at % 7000) / 200f),
        ];
        var recordings = sounds.Select(sound => Enumerable.Range(0, 2 * Rate).Select(sound).ToArray())
            .Append(FromRepository("src/Shared/Microphone/microphone-on.ogg"))
            .Append([]);

        foreach (var recording in recordings)
        {
            var result = await Score(recording, "moon");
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

    [Theory]
    [InlineData("Pip the cat has a new hat.", "Pip crocodile cat has a new hat.", 1)]
    [InlineData("Pip the cat has a new hat.", "Pip the cat has umbrella new hat.", 4)]
    [InlineData("Here comes the wind.", "Here comes the yellow wind.", 3)]
    [InlineData("Here comes the wind.", "Here comes the Pivran wind.", 3)]
    public async Task A_word_that_was_not_said_does_not_drag_its_neighbours_down(string said, string text, int missing)
    {
        var result = await Score(InRoom(Higher(Stranger.Says(said).Samples, 1.3f), noise: 0.003f), text);

        var failed = result["phonemes"]!.Index().Where(word => (float)word.Item["score"]! < Good);
        Assert.Equal([missing], failed.Select(word => word.Index));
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
    public async Task Every_word_and_every_sentence_of_the_library_can_be_asked_for()
    {
        static string? Group(string file) => Path.GetFileName(Path.GetDirectoryName(file));
        var library = Path.Combine(TestServer.Repository, "library");
        var texts = new[] { "stories", "words" }
            .SelectMany(folder => Directory.GetFiles(Path.Combine(library, folder), "*.ogg", SearchOption.AllDirectories))
            .Where(file => Group(file) != "syllables" && !File.Exists(Path.ChangeExtension(file, ".score")))
            .Select(file => Group(file) is "letters" or "phonics"
                ? Path.GetFileNameWithoutExtension(file)
                : Recording.Of(File.ReadAllBytes(file)).Text)
            .Where(text => text != ""); // an author's own recording does not tell its text

        HashSet<string> messages = [];
        foreach (var text in texts)
            messages.Add((string)(await Ask([], text))["message"]!);

        Assert.All(messages, message => Assert.Equal(NoSpeech, message, StringComparer.Ordinal));
    }

    [Theory]
    [InlineData("“Zur’s platypus,” said Ellise... and Casie!", NoSpeech)]
    [InlineData("21 snow-white toucans, 1,305 cats", NoSpeech)]
    [InlineData("ck ll ng a_e i_e o_e u_e", NoSpeech)]
    [InlineData("the Blorptig!", "The word \"blorptig\" cannot be pronounced.")]
    [InlineData("cat-mèo", "The word \"cat-mèo\" cannot be pronounced.")]
    [InlineData("?!", "The target has no words.")]
    [InlineData("elephant ", "The target is too long.", 200)]
    [InlineData("a ", "The target is too long.", 5000)]
    public async Task Any_text_gets_an_answer_and_leaves_the_socket_usable(string text, string message, int times = 1)
    {
        var answer = await Ask([], string.Concat(Enumerable.Repeat(text, times)));

        Assert.Equal(message, (string)answer["message"]!);
        Assert.False((bool)answer["data"]!["status"]!);
        Assert.InRange((float)(await Score(InRoom(Stranger.Says("apple").Samples, noise: 0), "apple"))["score"]!, Good, 100);
    }

    [Theory]
    [InlineData("letters/a", "A", "o")]
    [InlineData("phonics/a", "a", "ee")]
    [InlineData("little-words/a", "a", "ee")]
    [InlineData("letters/w", "w", "s")]
    [InlineData("phonics/o", "o", "ee")]
    [InlineData("phonics/ee", "ee", "o")]
    [InlineData("phonics/s", "s", "m")]
    [InlineData("phonics/sh", "sh", "oo")]
    public async Task A_letter_passes_by_its_name_or_by_its_sound(string file, string right, string wrong)
    {
        var said = FromRepository($"library/words/{file}.ogg");

        Assert.InRange((float?)(await Score(said, right))["score"] ?? 0, Good, 100);
        Assert.InRange((float?)(await Score(said, wrong))["score"] ?? 0, 0, Good - 1);
    }

    [Fact]
    public async Task A_faint_microphone_with_a_constant_offset_is_heard()
    {
        var said = InRoom(Stranger.Says("apple").Samples, noise: 0).Select(sample => 0.1f * sample + 0.2f);

        Assert.InRange((float?)(await Score([.. said], "apple"))["score"] ?? 0, Good, 100);
    }

    [Fact]
    public async Task A_word_is_too_short_to_pass_for_a_long_sentence()
    {
        var said = InRoom(Stranger.Says("apple").Samples, noise: 0);

        var result = await Score(said, "The apple fell from the tree and rolled all the way down to the river.");

        Assert.Equal(0, (float)result["score"]!);
        Assert.Equal(15, result["phonemes"]!.Count());
    }

    [Fact]
    public async Task Idle_sockets_make_room_and_cannot_keep_a_child_out()
    {
        var said = InRoom(Stranger.Says("apple").Samples, noise: 0);
        List<ClientWebSocket> idle = [];
        while (idle.Count < 100)
        {
            idle.Add(new() { Options = { Proxy = null } });
            await idle[^1].ConnectAsync(Address("idle_aB3xyZ"), patience);
            if (idle.Count % 25 == 0)
                Assert.InRange((float)(await Score(said, "apple"))["score"]!, Good, 100);
        }

        await Assert.ThrowsAsync<WebSocketException>(() => idle[0].ReceiveAsync(new byte[1], patience));
        idle.ForEach(other => other.Dispose());
    }

    [Theory]
    [InlineData(8, 1, "The account is unknown.")]
    [InlineData(TestServer.UserId, 61, "The recording is too long.")]
    public async Task A_caller_that_breaks_the_rules_is_closed_with_the_reason(int account, int seconds, string reason)
    {
        await Stream(new float[seconds * Rate]);
        await Name("cat", account);

        Assert.Null(await Receive());
        Assert.NotEqual(WebSocketCloseStatus.NormalClosure, socket.CloseStatus);
        Assert.Equal(reason, socket.CloseStatusDescription);
    }

    [Fact]
    public async Task A_word_stuffed_with_marks_does_not_hold_the_server_up()
    {
        var answer = await Ask([], $"a{new string('!', 900_000)}a");

        Assert.EndsWith("cannot be pronounced.", (string)answer["message"]!);
    }

    [Theory]
    [InlineData("""{"type":1,"target":["cat"]}""", 1, "The frame is neither samples nor a message.")]
    [InlineData("""{"type":1,"target":"\ud800 "}""", 1, "The frame is neither samples nor a message.")]
    [InlineData("{}", 1, "The account is unknown.")]
    [InlineData("four", 300_000, "The frame is too large.")]
    public async Task A_malformed_frame_closes_the_socket_with_the_reason(string frame, int times, string reason)
    {
        await Send(Encoding.UTF8.GetBytes(string.Concat(Enumerable.Repeat(frame, times))));

        Assert.Null(await Receive());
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

    [Fact]
    public async Task A_failure_inside_the_server_is_told_on_its_terminal()
    {
        using (var database = new SQLite.SQLiteConnection(Path.Combine(server.MediaFolder, "../server.sqlite")))
            database.Execute("DROP TABLE Session");

        // A connection learns of such a change at its next query.
        _ = server.Memory.Email(TestServer.UserId);
        var (terminal, written) = (Console.Error, new StringWriter());
        Console.SetError(written);
        try
        {
            await Name("cat");
            await Assert.ThrowsAsync<WebSocketException>(Receive);
        }
        finally
        {
            Console.SetError(terminal);
        }

        Assert.Contains("no such table: Session", written.ToString());
    }

    Uri Address(string caller) => new($"{server.Address.Replace("http", "ws")}/ws/v3/{caller}");

    async Task<JToken> Score(float[] samples, string target) => (await Ask(samples, target))["data"]!;

    async Task<JToken> Ask(float[] samples, string target)
    {
        await Stream(samples);
        await Name(target);
        var answer = await Receive();
        while ((int)answer!["type"]! == 4)
            answer = await Receive();
        await Send("""{"type":2}"""u8.ToArray());
        return answer;
    }

    async Task Stream(float[] samples)
    {
        foreach (var chunk in samples.Chunk(800))
            await Send(MemoryMarshal.AsBytes(chunk.AsSpan()).ToArray());
    }

    Task Name(string target, int account = TestServer.UserId) =>
        Send(JsonSerializer.SerializeToUtf8Bytes(new { profile_id = $"{account}", user_id = "3", target, type = "1" }));

    Task Send(byte[] frame) => socket.SendAsync(frame, WebSocketMessageType.Binary, endOfMessage: true, patience);

    async Task<JToken?> Receive()
    {
        var frame = new MemoryStream();
        var buffer = new byte[16384];
        while (await socket.ReceiveAsync(buffer, patience) is { MessageType: WebSocketMessageType.Text } piece)
        {
            frame.Write(buffer, 0, piece.Count);
            if (piece.EndOfMessage)
                return JToken.Parse(Encoding.UTF8.GetString(frame.ToArray()));
        }
        return null;
    }

    static float[] FromRepository(string file)
    {
        var clip = AudioClip.Decode(File.ReadAllBytes(Path.Combine(TestServer.Repository, file)), file);
        return InRoom([.. new float[Rate / 2], .. Higher(clip.Samples, (float)clip.Rate / Rate)], noise: 0);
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

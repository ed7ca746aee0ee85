/*
 * Exercises HttpCall, FileTransfer and WebGet against a HandServer that replies only when a test
 * tells it to. A test typically sends a call, picks up its request with server.Next(), answers it
 * whole or in parts, and then lets the stage await the outcome. Holding the answer back is what
 * makes states in mid-transfer observable. The stage supplies the data folder and drives the
 * waiting, so it has to exist before the server that is built on it.
 */
using System.Text;

namespace Pivran.Engine.Tests;

public sealed class HttpCallTests : IDisposable
{
    static readonly Dictionary<string, string> Token = new() { ["token"] = "secret" };

    readonly Stage stage = new();
    readonly HandServer server;
    readonly Uri url;

    /// <summary>
    /// Field initialisers run before this body, so stage is ready to be passed on. The inner
    /// assignment stores server before its Address is read for url.
    /// </summary>
    public HttpCallTests() => url = new((server = new(stage)).Address + "/file");

    string Target => Path.Combine(stage.DataFolder, "deep", "file.bin");

    public void Dispose()
    {
        stage.Dispose();
        server.Dispose();
    }

    [Fact]
    public void Pieces_come_in_order_progress_on_the_main_thread_and_the_outcome_last()
    {
        // The running numbers make a lost, doubled or swapped piece show up in the comparison. All
        // characters are ASCII, so a piece boundary can't split one, and body.Length is also the
        // byte count.
        var body = string.Concat(Enumerable.Range(0, 500_000));
        // onMainThread is and-ed with each report, so a single report from another thread leaves
        // it false for good. progress keeps just the last pair.
        var (received, progress, onMainThread) = (new StringBuilder(), (0L, 0L), true);
        var call = new HttpCall(HttpMethod.Get, url)
        {
            OnPiece = (_, piece) =>
            {
                received.Append(Encoding.UTF8.GetString(piece));
                return true;
            },
            OnProgress = (soFar, total) => (progress, onMainThread) = ((soFar, total), onMainThread && MainThread.IsCurrent),
        }.Send();
        var request = server.Next();
        // Answering from another thread leaves this one free to go on to Await while the large
        // body is still being sent.
        _ = Task.Run(() => request.Answer(200, body));

        Assert.True(stage.Await(call).IsSuccess);
        Assert.Equal(body, received.ToString());
        Assert.Equal((body.Length, body.Length), progress);
        Assert.True(onMainThread);
        Assert.False(PendingWork.Any);
    }

    [Fact]
    public void A_file_is_written_without_the_frame_loop_which_hears_only_the_latest_progress()
    {
        var (body, progress) = (new string('x', 3 << 20), new List<long>());
        using var transfer = stage.Await(FileTransfer.To(Target));
        var fetch = transfer.Fetch(url, (soFar, _) => progress.Add(soFar));
        var request = server.Next();
        _ = Task.Run(() => request.Answer(200, body));

        // This spins without stepping the stage, so the bytes must reach the disk with no frame
        // running. It measures the whole data folder because Target itself is not touched until
        // the body is complete.
        Assert.True(SpinWait.SpinUntil(() => Files.SizeOf(stage.DataFolder) == body.Length, TimeSpan.FromSeconds(60)));
        Assert.True(stage.Await(fetch).IsSuccess);
        // Progress of 3 MB is folded into one or two reports, and the last must carry the full
        // length. A report for each piece would exceed the range.
        Assert.InRange(progress.Count, 1, 2);
        Assert.Equal(body.Length, progress[^1]);
    }

    [Fact]
    public void A_piece_handler_can_abort_even_a_body_that_has_arrived_whole()
    {
        var call = new HttpCall(HttpMethod.Get, url) { OnPiece = (_, _) => false }.Send();
        server.Next().Answer(503, "busy");

        // The handler's false decides the state although the body came in one go, and the status
        // stays readable in Response.
        Assert.True(stage.Await(call) is { State: HttpState.Aborted, Response.Status: 503 });
    }

    [Fact]
    public void An_answer_that_breaks_off_is_no_answer()
    {
        var call = new HttpCall(HttpMethod.Get, url).Send();
        var request = server.Next();
        // Eight bytes are promised and four sent before the connection drops. Response must be
        // null, so that a caller can't mistake the half for a full answer.
        request.Begin(200, "half", "Content-Length: 8");
        request.HangUp();

        Assert.True(stage.Await(call) is { State: HttpState.Error, Response: null });
    }

    [Fact]
    public void A_silent_server_times_out()
    {
        // The limit is static, so it is set before the call is made. Nobody answers the request,
        // which leaves the limit as the only thing to end the call.
        HttpCall.SilenceLimit = TimeSpan.FromMilliseconds(50);

        Assert.Equal(HttpState.TimedOut, stage.Await(new HttpCall(HttpMethod.Get, url).Send()).State);
    }

    [Fact]
    public void Headers_follow_a_redirect_on_the_same_server_but_never_to_another_nor_back()
    {
        using var stranger = new HandServer(stage);
        var call = new HttpCall(HttpMethod.Get, url) { Headers = Token }.Send();
        server.Next().Answer(302, "", "Location: /moved");
        var moved = server.Next();
        moved.Answer(307, "", $"Location: {stranger.Address}/abroad");
        var abroad = stranger.Next();
        abroad.Answer(302, "", $"Location: {server.Address}/back");
        var back = server.Next();
        back.Answer(200, "found");

        Assert.Equal("found", stage.Await(call).Response!.Text);
        // The token survives the hop within the first server and is dropped on the way to the
        // stranger. It stays dropped on the way back, even though that server had received it
        // before.
        Assert.Equal([true, false, false], new[] { moved, abroad, back }.Select(request => request.Headers.ContainsKey("token")));
    }

    /// <summary>
    /// The second value is how many requests reach the server. A file address is refused after the
    /// first answer; the circle takes the first request plus ten followed redirects, and the
    /// eleventh 302 is the error.
    /// </summary>
    [Theory]
    [InlineData("file:///etc/hostname", 1)]
    [InlineData("/round", 11)]
    public void A_redirect_to_a_file_or_in_a_circle_is_an_error(string location, int requests)
    {
        var call = new HttpCall(HttpMethod.Get, url).Send();
        for (var i = 0; i < requests; i++)
            server.Next().Answer(302, "", $"Location: {location}");

        Assert.Equal(HttpState.Error, stage.Await(call).State);
    }

    [Fact]
    public void A_header_cannot_smuggle_in_another_one()
    {
        // A line break inside the value would start a header line of its own. The call must fail
        // before anything is sent, hence the count of 0, and its message must not repeat the
        // value.
        var headers = new Dictionary<string, string> { ["token"] = "secret\r\nAdmin: yes" };
        var result = stage.Await(new HttpCall(HttpMethod.Get, url) { Headers = headers }.Send());

        Assert.Equal((HttpState.Error, 0), (result.State, server.RequestCount));
        Assert.DoesNotContain("secret", result.Error!.Message);
    }

    [Fact]
    public void A_simple_get_tells_refusal_from_absence_reads_no_file_and_can_be_cancelled()
    {
        var refused = WebGet.Fetch(url.AbsoluteUri);
        server.Next().Answer(404);
        Assert.Equal(WebOutcome.ProtocolError, stage.Await(refused).Outcome);

        // The file really exists, so a fetch that read local paths would succeed here instead of
        // reporting ConnectionError.
        Files.Write(Target, "private");
        foreach (var address in (string[])[HandServer.Absent, Target, $"file://{Target}"])
            Assert.Equal(WebOutcome.ConnectionError, stage.Await(WebGet.Fetch(address)).Outcome);

        using var leave = new CancellationTokenSource();
        var abandoned = WebGet.Fetch(url.AbsoluteUri, leave.Token);
        // Taking the request first proves that it has arrived, so the cancellation hits a call
        // that is under way.
        server.Next();
        leave.Cancel();
        stage.Until(() => abandoned.IsCompleted);
        Assert.True(abandoned.IsCanceled);
    }

    [Fact]
    public void A_transfer_touches_its_target_only_when_the_body_is_whole_and_the_next_one_waits_its_turn()
    {
        Files.Write(Target, "old");
        // The second transfer to the same target is left as a pending task. Awaiting it here would
        // not end, since its turn comes only once first is disposed.
        var (first, second) = (stage.Await(FileTransfer.To(Target)), FileTransfer.To(Target));
        var received = 0L;
        var fetch = first.Fetch(url, (soFar, _) => received = soFar);
        var request = server.Next();
        request.Begin(200, "new ", "Content-Length: 8");
        stage.Until(() => received == 4);
        Assert.Equal("old", File.ReadAllText(Target));

        request.Send("body");
        Assert.True(stage.Await(fetch).IsSuccess);
        Assert.Equal("new body", File.ReadAllText(Target));
        // A single file in the folder shows that no partial file is left beside the target.
        Assert.Single(Directory.GetFiles(Path.GetDirectoryName(Target)!));
        Assert.False(second.IsCompleted);

        first.Dispose();
        stage.Await(second).Dispose();
    }
}

using System.Diagnostics.CodeAnalysis;

namespace Pivran.Engine;

/// <summary>
/// One HTTP request, sent once. The body is read and handed over on a worker, so that no download costs a frame; progress
/// and the outcome arrive on the main thread, the outcome last.
/// </summary>
public sealed class HttpCall(HttpMethod method, Uri url)
{
    const int PieceSize = 64 * 1024;
    const int LongestKeptError = 64 * 1024;
    const int MillisecondsBetweenReports = 1000 / FramePace.Full;

    static readonly TimeSpan UsualSilenceLimit = TimeSpan.FromSeconds(30);
    static CancellationTokenSource currentRun = new();

    readonly CancellationToken run = currentRun.Token;
    readonly CancellationTokenSource stop = new();
    HttpResponse? response;
    volatile HttpResult? aborted;

    /// <summary>The count of bytes that a posted report is about to tell; 0 while none is posted.</summary>
    long unreported;

    static HttpCall() => Runtime.OnReset(() =>
    {
        currentRun.Cancel();
        currentRun = new();
        SilenceLimit = UsualSilenceLimit;
    });

    /// <summary>How long a server may say nothing before the call times out. A trickle never times out.</summary>
    public static TimeSpan SilenceLimit { get; set; } = UsualSilenceLimit;

    public HttpMethod Method => method;

    public Uri Url => url;

    /// <summary>These never follow a redirect to another server.</summary>
    public IReadOnlyDictionary<string, string>? Headers { get; init; }

    public byte[]? Body { get; init; }

    public string ContentType { get; init; } = "application/json";

    /// <summary>A limit for the whole call.</summary>
    public TimeSpan? TimeLimit { get; init; }

    /// <summary>Takes the body piece by piece, on the worker, whatever the status. False or a throw aborts the call.</summary>
    public Func<HttpResponse, ReadOnlySpan<byte>, bool>? OnPiece { get; init; }

    /// <summary>Bytes received of a success and their total (below 1 if none is stated), once a frame at most.</summary>
    public Action<long, long>? OnProgress { get; init; }

    /// <summary>Reads an address that came from outside: only http and https, so that it can never name a local file.</summary>
    /// <exception cref="UriFormatException"/>
    public static Uri ParseUrl(string text)
    {
        var url = new Uri(text, UriKind.Absolute);
        return url.Scheme is "http" or "https" ? url : throw new UriFormatException("Only http and https addresses are allowed.");
    }

    /// <inheritdoc cref="ParseUrl"/>
    public static bool TryParseUrl(string? text, [NotNullWhen(true)] out Uri? url, [NotNullWhen(false)] out string? problem)
    {
        try
        {
            url = ParseUrl(text ?? "");
            problem = null;
            return true;
        }
        catch (UriFormatException error)
        {
            url = null;
            problem = $"Invalid URL format: {text}. Error: {error.Message}";
            return false;
        }
    }

    /// <summary>Never fails: what went wrong, an abort too, is in the result.</summary>
    public Task<HttpResult> Send(CancellationToken abort = default)
    {
        var work = PendingWork.Begin();
        var outcome = new TaskCompletionSource<HttpResult>();
        var onAbort = abort.Register(() => Abort(null));
        var onReset = run.Register(stop.Cancel);
        if (TimeLimit is { } limit)
            stop.CancelAfter(limit);

        Task.Run(async () =>
        {
            var result = await Exchange();
            Post(() =>
            {
                using (work)
                {
                    onAbort.Dispose();
                    onReset.Dispose();
                    outcome.SetResult(aborted ?? result);
                }
            });
        }, CancellationToken.None);
        return outcome.Task;
    }

    async Task<HttpResult> Exchange()
    {
        using var silence = CancellationTokenSource.CreateLinkedTokenSource(stop.Token);
        try
        {
            silence.CancelAfter(SilenceLimit);
            using var answer = await HttpTransport.Send(this, silence.Token);
            var headers = answer.Headers.NonValidated.Concat(answer.Content.Headers.NonValidated)
                .ToDictionary(header => header.Key, header => header.Value.First(), StringComparer.OrdinalIgnoreCase);
            response = new HttpResponse((int)answer.StatusCode, answer.ReasonPhrase ?? "", headers);
            return new(HttpState.Finished, response with { Body = await ReadBody(response, answer.Content, silence) });
        }
        catch (Exception) when (silence.IsCancellationRequested)
        {
            return new(HttpState.TimedOut, Error: new TimeoutException("The server did not answer in time."));
        }
        catch (OperationCanceledException error) when (error.InnerException is TimeoutException timeout)
        {
            return new(HttpState.ConnectionTimedOut, Error: timeout);
        }
        catch (Exception error)
        {
            return new(HttpState.Error, Error: error);
        }
    }

    async Task<byte[]> ReadBody(HttpResponse head, HttpContent content, CancellationTokenSource silence)
    {
        await using var stream = await content.ReadAsStreamAsync(silence.Token);
        var kept = new MemoryStream();
        var buffer = new byte[PieceSize];
        var total = content.Headers.ContentLength ?? -1;
        for (long received = 0, lastReport = 0; ;)
        {
            silence.CancelAfter(SilenceLimit);
            var count = await stream.ReadAsync(buffer, silence.Token);
            if (count == 0)
                return kept.ToArray();

            if (OnPiece is null || (!head.IsSuccess && kept.Length < LongestKeptError))
                kept.Write(buffer, 0, count);
            Deliver(head, buffer.AsSpan(0, count));
            stop.Token.ThrowIfCancellationRequested();

            received += count;
            if (!head.IsSuccess || OnProgress is null)
                continue;

            // The main thread runs posted calls between frames too, and would spend them all on reports.
            var now = Environment.TickCount64;
            if (now - lastReport < MillisecondsBetweenReports && received != total)
                continue;
            lastReport = now;
            if (Interlocked.Exchange(ref unreported, received) == 0)
                Post(() => ReportProgress(total));
        }
    }

    void Deliver(HttpResponse head, ReadOnlySpan<byte> piece)
    {
        try
        {
            if (OnPiece?.Invoke(head, piece) == false)
                Abort(null);
        }
        catch (Exception error)
        {
            Abort(error);
        }
    }

    void ReportProgress(long total)
    {
        if (aborted is null)
            OnProgress!(Interlocked.Exchange(ref unreported, 0), total);
    }

    void Abort(Exception? cause)
    {
        aborted ??= new(HttpState.Aborted, response, cause);
        stop.Cancel();
    }

    // A call that outlives a reset of the engine has nobody left to tell.
    void Post(Action action) => MainThread.Post(() =>
    {
        if (!run.IsCancellationRequested)
            action();
    });
}

namespace Pivran.Engine;

public enum WebOutcome { Success, ConnectionError, ProtocolError }

/// <summary>A whole answer in memory, or the text of what went wrong.</summary>
public sealed record WebGet(WebOutcome Outcome, byte[] Bytes, string Error = "")
{
    /// <summary>The HTTP status; 0 where no server answered.</summary>
    public int Status { get; init; }

    public bool IsSuccess => Outcome == WebOutcome.Success;

    public string Text => System.Text.Encoding.UTF8.GetString(Bytes).TrimStart('\uFEFF');

    /// <summary>Fetches an http or https address. Only cancelling, which aborts the request, raises an exception.</summary>
    public static async Task<WebGet> Fetch(string address, CancellationToken token = default, TimeSpan? timeLimit = null)
    {
        token.ThrowIfCancellationRequested();
        if (!HttpCall.TryParseUrl(address, out var url, out var problem))
            return new(WebOutcome.ConnectionError, [], problem);

        var result = await new HttpCall(HttpMethod.Get, url) { TimeLimit = timeLimit }.Send(token);
        token.ThrowIfCancellationRequested();
        return result.Response switch
        {
            { IsSuccess: true } answer => new(WebOutcome.Success, answer.Body) { Status = answer.Status },
            { } refusal => new(WebOutcome.ProtocolError, [], $"HTTP/1.1 {refusal.Status} {refusal.Reason}") { Status = refusal.Status },
            null => new(WebOutcome.ConnectionError, [], result.Error?.Message ?? result.State.ToString()),
        };
    }

    /// <summary>Reads a local file with the same outcomes. Not for addresses that a server or the host supplied.</summary>
    public static async Task<WebGet> Read(string path)
    {
        try
        {
            return new(WebOutcome.Success, await Worker.Run(() => File.ReadAllBytes(path)));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or ArgumentException)
        {
            return new(WebOutcome.ConnectionError, [], error.Message);
        }
    }
}

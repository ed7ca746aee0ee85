using System.Text;

namespace Pivran.Engine;

public enum HttpState { Finished, Error, Aborted, ConnectionTimedOut, TimedOut }

/// <summary>How a call ended. An answer that broke off is no answer: only a finished or aborted call has a response.</summary>
public sealed record HttpResult(HttpState State, HttpResponse? Response = null, Exception? Error = null)
{
    public bool IsSuccess => State == HttpState.Finished && Response is { IsSuccess: true };
}

/// <param name="Headers">The first value of each header, by its name in any case.</param>
public sealed record HttpResponse(int Status, string Reason, IReadOnlyDictionary<string, string> Headers)
{
    /// <summary>Empty when a piece handler took the body of a success.</summary>
    public byte[] Body { get; init; } = [];

    public bool IsSuccess => Status is (>= 200 and <= 299) or 304;

    public string Text => Encoding.UTF8.GetString(Body).TrimStart('\uFEFF');
}

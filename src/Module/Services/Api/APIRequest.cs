namespace Pivran.Support.API;

public enum ApiHttpMethod { GET, POST, PUT, DELETE, PATCH, HEAD }

/// <summary>What to send. The body goes as JSON, and only with POST, PUT, DELETE and PATCH.</summary>
public sealed record InfoRequest(
    string Url,
    ApiHttpMethod Method,
    Dictionary<string, string>? Headers = null,
    Dictionary<string, string>? Params = null,
    object? Body = null);

/// <summary>One call. Both callbacks get the body of the answer; without an answer the error callback gets null.</summary>
public sealed class APIRequest(
    InfoRequest? info, bool isPriority, Action<string>? successCallback, Action<string?>? errorCallback)
{
    public InfoRequest? InfoRequest => info;

    public bool IsPriority => isPriority;

    public Action<string>? SuccessCallback => successCallback;

    public Action<string?>? ErrorCallback => errorCallback;

    /// <summary>UTC ticks at creation: the reported duration includes the wait in the queue.</summary>
    public long StartTimestamp { get; } = Clock.UtcNow.Ticks;
}

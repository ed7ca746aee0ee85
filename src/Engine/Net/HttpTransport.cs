using System.Net;

namespace Pivran.Engine;

/// <summary>The connections that all calls share, and the way through redirects.</summary>
static class HttpTransport
{
    const int MaxRedirects = 10;
    static readonly TimeSpan ConnectLimit = TimeSpan.FromSeconds(15);

    static readonly HttpMessageInvoker Remote = Open(useProxy: true);

    // A proxy of the system could not reach a server on this machine.
    static readonly HttpMessageInvoker Local = Open(useProxy: false);

    /// <summary>Ends with the headers of the last answer; its body is still to be read.</summary>
    public static async Task<HttpResponseMessage> Send(HttpCall call, CancellationToken stop)
    {
        var method = call.Method;
        var url = call.Url;
        var body = call.Body;
        var headers = call.Headers;
        for (var redirects = 0; ; redirects++)
        {
            using var request = new HttpRequestMessage(method, url);
            if (body is not null)
                request.Content = new ByteArrayContent(body) { Headers = { ContentType = new(call.ContentType) } };
            foreach (var (name, value) in headers ?? new Dictionary<string, string>())
                AddHeader(request, name, value);

            var answer = await (url.IsLoopback ? Local : Remote).SendAsync(request, stop);
            if ((int)answer.StatusCode is not (301 or 302 or 303 or 307 or 308) || answer.Headers.Location is not { } location)
                return answer;

            answer.Dispose();
            var next = new Uri(url, location);
            if (redirects == MaxRedirects)
                throw new HttpRequestException("Too many redirects.");
            if (next.Scheme != Uri.UriSchemeHttps && next.Scheme != url.Scheme)
                throw new HttpRequestException($"A redirect from {url.Scheme} to {next.Scheme} is not followed.");

            // Headers carry the user's token, which is meant for the server that was asked and no other.
            if (next.Scheme != url.Scheme || next.Authority != url.Authority)
                headers = null;
            if (TurnsIntoGet(answer.StatusCode, method))
            {
                method = HttpMethod.Get;
                body = null;
            }

            url = next;
        }
    }

    static void AddHeader(HttpRequestMessage request, string name, string value)
    {
        // The check of the client library would quote the value, a secret perhaps, in its message.
        if (value.AsSpan().ContainsAny('\r', '\n', '\0'))
            throw new HttpRequestException($"The header '{name}' contains a line break.");

        if (request.Headers.TryAddWithoutValidation(name, value) || request.Content is not { } content)
            return;

        content.Headers.Remove(name);
        content.Headers.TryAddWithoutValidation(name, value);
    }

    static bool TurnsIntoGet(HttpStatusCode status, HttpMethod method) => status switch
    {
        HttpStatusCode.SeeOther => method != HttpMethod.Head,
        HttpStatusCode.Moved or HttpStatusCode.Found => method == HttpMethod.Post,
        _ => false,
    };

    static HttpMessageInvoker Open(bool useProxy) => new(new SocketsHttpHandler
    {
        AllowAutoRedirect = false,
        UseCookies = false,
        UseProxy = useProxy,
        ConnectTimeout = ConnectLimit,
        PooledConnectionLifetime = TimeSpan.FromMinutes(5),
    });
}

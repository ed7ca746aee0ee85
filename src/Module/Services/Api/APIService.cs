using System.Text;
using System.Web;
using Newtonsoft.Json;
using Pivran.Diagnostics;

namespace Pivran.Support.API;

/// <summary>The client of the back end: five calls at once, three attempts each.</summary>
public sealed class APIService : ServiceBase, IAPIService
{
    const int MAX_CONCURRENT_REQUESTS = 5;
    const int MAX_REQUEST_RETRY_ATTEMPTS = 3;

    readonly SlotQueue<APIRequest> queue = new(MAX_CONCURRENT_REQUESTS, Run);

    public override int GetServiceID() => (int)SupportSystem.ServiceIDs.APIServiceVer2;

    public void RequestAPI(APIRequest? request)
    {
        if (request is null)
            DebugPivran.LogError(() => "APIRequest không được null.");
        else
            queue.Add(request, request.IsPriority);
    }

    /// <summary>Logs a request as a command for the shell, without the user's token.</summary>
    public static void LogCurl(string method, string url, IReadOnlyDictionary<string, string>? headers, object? body)
    {
        List<string> lines = [$"curl -X {method} \"{url}\""];
        foreach (var (name, value) in headers ?? new Dictionary<string, string>())
            lines.Add($"-H \"{name}: {(name.Equals("token", StringComparison.OrdinalIgnoreCase) ? PrivateData.Hidden : value)}\"");
        if (body is not null)
            lines.AddRange(
                ["-H \"Content-Type: application/json\"", $"-d '{PrivateData.Mask(JsonConvert.SerializeObject(body))}'"]);

        DebugPivran.Log(() => $"[cURL]\n{string.Join(" \\\n  ", lines)}");
    }

    static async Task Run(APIRequest request)
    {
        if (request.InfoRequest is not { } info)
        {
            Refuse(request, "APIRequest hoặc InfoRequest không được null.");
            return;
        }

        if (!HttpCall.TryParseUrl(info.Url, out var bareUrl, out var problem))
        {
            Refuse(request, problem);
            return;
        }

        byte[]? body;
        try
        {
            body = BuildBody(info);
        }
        catch (Exception error)
        {
            DebugPivran.LogError(() => $"Lỗi khi serialize body của request: {error.Message}");
            request.ErrorCallback?.Invoke($"Lỗi khi serialize body: {error.Message}");
            return;
        }

        var method = Enum.IsDefined(info.Method) ? HttpMethod.Parse(info.Method.ToString()) : HttpMethod.Get;
        var url = WithParams(bareUrl, info.Params);
        var report = ApiCallReport.Start(request, method, url);
        var result = await SendWithRetries(url, () => new HttpCall(method, url) { Headers = info.Headers, Body = body });
        report.End(result);

        if (result.IsSuccess)
            request.SuccessCallback?.Invoke(result.Response!.Text);
        else
            request.ErrorCallback?.Invoke(result.Response?.Text);
    }

    static async Task<HttpResult> SendWithRetries(Uri url, Func<HttpCall> newCall)
    {
        for (var attempt = 1; ; attempt++)
        {
            var result = await newCall().Send();
            if (result.IsSuccess)
            {
                DebugPivran.Log(() => $"Request đến {url} thành công. Response: {PrivateData.Mask(result.Response!.Text)}");
                return result;
            }

            var failure = $"Request đến {url} thất bại. {Describe(result)}";
            if (attempt == MAX_REQUEST_RETRY_ATTEMPTS || result.Response is { Status: < 500 })
            {
                DebugPivran.LogError(() => failure);
                return result;
            }

            DebugPivran.LogWarning(() => $"{failure} - Thử lại lần {attempt + 1}/{MAX_REQUEST_RETRY_ATTEMPTS}");
        }
    }

    static string Describe(HttpResult failure) => failure switch
    {
        { Response: { } answer } =>
            $"Status Code: {answer.Status}. Message: {answer.Reason}. Error Body: {PrivateData.Mask(answer.Text)}",
        { Error: { } error } => $"Exception: {error.Message}",
        _ => "Response là null.",
    };

    static void Refuse(APIRequest request, string reason)
    {
        DebugPivran.LogError(() => reason);
        request.ErrorCallback?.Invoke(reason);
    }

    static Uri WithParams(Uri bareUrl, Dictionary<string, string>? parameters)
    {
        var url = new UriBuilder(bareUrl);
        var query = HttpUtility.ParseQueryString(url.Query);
        foreach (var (key, value) in parameters ?? [])
            query[key] = value;

        url.Query = string.Join('&',
            from key in query.AllKeys
            from value in query.GetValues(key) ?? [""]
            select (key is null ? "" : $"{key}=") + HttpUtility.UrlEncode(value));
        return url.Uri;
    }

    static byte[]? BuildBody(InfoRequest info) =>
        info is { Body: not null, Method: ApiHttpMethod.POST or ApiHttpMethod.PUT or ApiHttpMethod.DELETE or ApiHttpMethod.PATCH }
            ? Encoding.UTF8.GetBytes(JsonConvert.SerializeObject(info.Body))
            : null;
}

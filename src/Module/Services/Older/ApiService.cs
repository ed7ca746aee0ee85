using System.Text;
using Newtonsoft.Json;
using Pivran.Diagnostics;

namespace Pivran.Support;

public interface IApiService
{
    void SendRequest(ApiRequest request);
}

/// <summary>The older API client, kept for the game bundles: one new request a frame, five at once, no retry.</summary>
public sealed class ApiService : ServiceBase, IApiService, IUpdate
{
    const int MAX_CONCURRENT_REQUEST = 5;

    readonly Queue<ApiRequest> queueRequest = new();
    int totalConcurrentRequest;

    public override int GetServiceID() => (int)SupportSystem.ServiceIDs.APIService;

    public void SendRequest(ApiRequest request) => queueRequest.Enqueue(request);

    public void UpdateMe()
    {
        if (totalConcurrentRequest < MAX_CONCURRENT_REQUEST && queueRequest.TryDequeue(out var request))
            Send(request).Forget();
    }

    protected override void OnEnable() => UpdateHelpers.AddMe(this);

    protected override void OnDisable() => UpdateHelpers.RemoveMe(this);

    async Task Send(ApiRequest request)
    {
        Log.Info($"<color=orange>[{request.method}]Request: {request.builtUrl}</color>");
        totalConcurrentRequest++;
        try
        {
            if (Read(request, await Exchange(request)) is not { } answer)
                request.onError?.Invoke();
            else if (answer.code == 200 && !string.Equals(answer.status, "fail", StringComparison.OrdinalIgnoreCase))
                request.onFinished?.Invoke(true, answer.data);
            else
                request.onFinished?.Invoke(false, answer);
        }
        finally
        {
            totalConcurrentRequest--;
        }
    }

    static async Task<HttpResponse?> Exchange(ApiRequest request)
    {
        if (!HttpCall.TryParseUrl(request.builtUrl, out var url, out _))
            return null;

        var call = request.method == HttpMethod.Get
            ? new HttpCall(HttpMethod.Get, url)
            : new HttpCall(HttpMethod.Post, url)
            {
                Headers = request.headers,
                Body = Encoding.UTF8.GetBytes(request.EncodedForm),
                ContentType = "application/x-www-form-urlencoded",
            };
        return (await call.Send()).Response;
    }

    static APIResult? Read(ApiRequest request, HttpResponse? response)
    {
        if (response is null)
            return null;

        if (!response.IsSuccess)
        {
            Log.Info(
                $"<color=red>[{request.method}]Request fail: {request.builtUrl}\n{response.Status} - {response.Reason}</color>");
            return null;
        }

        var shown = PrivateData.Mask(response.Text);
        Log.Info($"<color=green>[{request.method}]Request success: {request.builtUrl}\n{shown}</color>");
        Log.Info($"Request successful: {shown}");
        try
        {
            return JsonConvert.DeserializeObject<APIResult>(response.Text);
        }
        catch (Exception)
        {
            // Not only JsonException: an impossible date, for one, is an ArgumentException.
            return null;
        }
    }
}

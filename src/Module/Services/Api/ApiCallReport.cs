using System.Runtime.CompilerServices;
using Newtonsoft.Json;
using Pivran.Diagnostics;
using Pivran.Tracking;

namespace Pivran.Support.API;

/// <summary>Tells monitoring and analytics of one call, once for all its attempts. Their failures never reach the call.</summary>
sealed class ApiCallReport(APIRequest request, Uri url)
{
    const string NoAnswer = "Network error or timeout";
    const int LongestQuote = 100;

    static readonly TaggedLog log = new("[APIService]");

    readonly string resourceKey = $"{RuntimeHelpers.GetHashCode(request)}";

    public static ApiCallReport Start(APIRequest request, HttpMethod method, Uri url)
    {
        var report = new ApiCallReport(request, url);
        Monitor("start", () => Monitoring.StartResource(report.resourceKey, method.Method, url.AbsoluteUri));
        return report;
    }

    public void End(HttpResult result)
    {
        Track(result);
        Monitor("stop", () =>
        {
            if (result.Response is { } answer)
                Monitoring.StopResource(resourceKey, answer.Status, answer.Body.Length);
            else
                Monitoring.StopResourceWithError(
                    resourceKey, result.Error?.GetType().Name ?? "NetworkError", result.Error?.Message ?? NoAnswer);
        });
    }

    void Track(HttpResult result)
    {
        try
        {
            var (status, message, code) = Summarize(result);
            var milliseconds = (Clock.UtcNow.Ticks - request.StartTimestamp) / TimeSpan.TicksPerMillisecond;
            EventTrackingHelper.Instance.PushEventApiCall(
                url.AbsolutePath, status, message, $"{request.InfoRequest!.Method}",
                milliseconds, result.Response?.Status ?? 0, code);
        }
        catch (Exception error)
        {
            DebugPivran.LogError(() => $"Lỗi khi track API call: {error.Message}");
        }
    }

    static (string Status, string Message, int? Code) Summarize(HttpResult result)
    {
        if (result.Response is not { } answer)
            return ("fail", result.Error?.Message ?? NoAnswer, null);
        if (!answer.IsSuccess || answer.Body.Length == 0)
            return ("fail", answer.Reason, null);

        var text = answer.Text;
        try
        {
            var envelope = JsonConvert.DeserializeObject<ApiResponse<object>>(text);
            return (envelope?.Status ?? "fail", envelope?.Message ?? "", envelope?.Code);
        }
        catch (Exception error)
        {
            DebugPivran.LogWarning(() => $"Không thể parse response để tracking: {error.Message}");
            return ("fail", text[..Math.Min(text.Length, LongestQuote)], null);
        }
    }

    static void Monitor(string step, Action tell)
    {
        try
        {
            tell();
        }
        catch (Exception error)
        {
            log.Warning($"Failed to {step} Ostrel resource tracking: {error.Message}");
        }
    }
}

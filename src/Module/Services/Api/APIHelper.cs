using System.Globalization;
using Newtonsoft.Json;
using Pivran.Config;
using Pivran.Context;
using Pivran.Diagnostics;
using Pivran.Support;
using Pivran.Support.API;

namespace Pivran.Game.Helper;

/// <summary>
/// The back ends. Elsewhere under <c>Pivran</c> the bare name means the namespace <c>Pivran.Service</c>, unless the
/// line <c>using Pivran.Game.Helper;</c> stands below the file's namespace line.
/// </summary>
public enum Service { App, PlatformGo, ReportApi }

/// <summary>The typed front of the back end: a call ends with the answer's data, or with an <see cref="ApiException"/>.</summary>
public sealed class APIHelper
{
    static APIHelper? instance;

    IAPIService? apiService;

    static APIHelper() => Runtime.OnReset(() => instance = null);

    APIHelper() { }

    public static APIHelper Instance => instance ??= new();

    /// <summary>Takes the API service from the host; while there is none, every call looks again.</summary>
    public void Initialize()
    {
        if (apiService is not null)
            return;

        apiService = SupportSystem.Find<IAPIService>(SupportSystem.ServiceIDs.APIServiceVer2);
        if (apiService is not null)
            DebugPivran.Log(() =>
                $"APIHelper initialized for <color=yellow>{EnvironmentConfig.CurrentEnvironment}</color> environment.");
    }

    public static Dictionary<string, object?> BuildCommonParams() => new()
    {
        ["app_id"] = PivranStoryContext.AppID,
        ["device_type"] = PivranStoryContext.DeviceType,
        ["os"] = PivranStoryContext.OS,
        ["subversion"] = PivranStoryContext.SubVersion,
        ["device_id"] = PivranStoryContext.DeviceID,
        ["info"] = PivranStoryContext.DeviceInfoString,
        ["lang"] = PivranStoryContext.Language,
    };

    public Task<T?> GetAsync<T>(
        Service service, string endpoint, Dictionary<string, object?>? specificParams = null, bool isPriority = false) =>
        SendRequestAsync<T>(service, endpoint, ApiHttpMethod.GET, specificParams, null, isPriority);

    public Task<T?> PostAsync<T>(
        Service service, string endpoint, object? body,
        Dictionary<string, object?>? specificParams = null, bool isPriority = false) =>
        SendRequestAsync<T>(service, endpoint, ApiHttpMethod.POST, specificParams, body, isPriority);

    public Task<T?> DeleteAsync<T>(
        Service service, string endpoint, object? body,
        Dictionary<string, object?>? specificParams = null, bool isPriority = false) =>
        SendRequestAsync<T>(service, endpoint, ApiHttpMethod.DELETE, specificParams, body, isPriority);

    Task<T?> SendRequestAsync<T>(
        Service service, string endpoint, ApiHttpMethod method,
        Dictionary<string, object?>? specific, object? body, bool isPriority)
    {
        Initialize();
        var baseUrl = BaseUrlOf(service);
        if (string.IsNullOrEmpty(baseUrl))
        {
            var missing = $"Base URL for service '{service}' and environment '{EnvironmentConfig.CurrentEnvironment}' not found.";
            DebugPivran.LogError(() => missing);
            return Task.FromException<T?>(new KeyNotFoundException(missing));
        }

        if (apiService is null)
            throw new InvalidOperationException("The API service is not running.");

        Dictionary<string, string> headers = [], parameters = [];
        if (PivranStoryContext.AuthToken is { Length: > 0 } token)
            headers["token"] = token;
        foreach (var (key, value) in BuildCommonParams().Concat(specific ?? []))
            parameters[key] = Convert.ToString(value, CultureInfo.InvariantCulture) ?? "";

        var url = baseUrl + endpoint;
        var listed = string.Join(", ", parameters.Select(pair => $"{pair.Key}: {pair.Value}"));
        DebugPivran.Log(() => $"Sending request to {url} with params: {PrivateData.Scrub(listed)}");

        var call = new TaskCompletionSource<T?>();
        apiService.RequestAPI(new APIRequest(
            new InfoRequest(url, method, headers, parameters, body),
            isPriority,
            answer => Complete(call, answer),
            failure => call.TrySetException(ReadFailure(failure))));
        return call.Task;
    }

    static string BaseUrlOf(Service service) => service switch
    {
        Service.PlatformGo => EnvironmentConfig.PlatformGo,
        Service.ReportApi => EnvironmentConfig.ReportApi,
        _ => EnvironmentConfig.ApiBaseUrl,
    };

    static void Complete<T>(TaskCompletionSource<T?> call, string text)
    {
        ApiResponse<T> answer;
        try
        {
            answer = JsonConvert.DeserializeObject<ApiResponse<T>>(text)
                ?? throw new InvalidDataException("Phản hồi từ server không hợp lệ (null).");
        }
        catch (Exception error)
        {
            DebugPivran.LogError(() =>
                $"Lỗi xử lý phản hồi API: {PrivateData.Scrub(error.Message)}. JSON: {PrivateData.Mask(text)}");
            call.TrySetException(new ApiException($"Lỗi xử lý phía client: {error.Message}", -1, error));
            return;
        }

        if (!answer.IsSuccess)
        {
            call.TrySetException(new ApiException(answer.Message, answer.Code));
            return;
        }

        DebugPivran.Log(() => "DeserializeObject Success");
        call.TrySetResult(answer.Data);
    }

    static ApiException ReadFailure(string? text)
    {
        try
        {
            if (JsonConvert.DeserializeObject<ApiResponse<object>>(text ?? "") is { Message.Length: > 0 } answer)
                return new ApiException(answer.Message, answer.Code);
        }
        catch (Exception)
        {
            // No envelope: the text itself is all there is to say.
        }

        return new ApiException(text, 0);
    }
}

using System.Security.Cryptography;
using System.Text;
using Newtonsoft.Json.Linq;
using Pivran.Config;

namespace Pivran.Support;

public enum eApiModule { PlatformGO = 1 }

public enum eApiVersion { v1 = 1, v2 = 2 }

/// <summary>An answer of the game platform.</summary>
public sealed class APIResult
{
    public string? status = "false";
    public string? message = "";
    public int? code = -1;
    public JObject? data;
}

/// <summary>One request of the older API client.</summary>
public sealed class ApiRequest
{
    public readonly eApiModule module;
    public readonly eApiVersion apiVersion;
    public readonly string endPoint;
    public readonly HttpMethod method;
    public readonly Dictionary<string, object?> formData;
    public readonly Dictionary<string, string> headers;
    public readonly string builtUrl;

    /// <summary>Gets true and the answer's data, or false and the whole <see cref="APIResult"/>.</summary>
    public readonly Action<bool, object?>? onFinished;

    /// <summary>Called when no answer came that could be read.</summary>
    public readonly Action? onError;

    readonly Dictionary<eApiModule, string> BaseUrlModule = new() { [eApiModule.PlatformGO] = ServerSettings.LegacyPlatformUrl };

    public ApiRequest(
        eApiModule module, eApiVersion apiVersion, string endPoint, HttpMethod method,
        Dictionary<string, object?>? formData, Action<bool, object?>? onFinished, Action? onError)
    {
        this.module = module;
        this.apiVersion = apiVersion;
        this.endPoint = endPoint;
        this.method = method;
        this.onFinished = onFinished;
        this.onError = onError;
        this.formData = new(formData ?? [])
        {
            ["app_id"] = 2,
            ["device_id"] = "",
            ["os"] = "",
            ["info"] = "",
            ["device_type"] = 4,
            ["subversion"] = "1.0.0",
        };
        headers = new() { ["token"] = GetAuthToken(), ["x-api-key"] = BuildApiKey() };
        builtUrl = $"{BaseUrlModule[module]}/api/{apiVersion}/{endPoint}";
        if (method == HttpMethod.Get)
            builtUrl += $"?{EncodedForm}";
    }

    internal string EncodedForm => string.Concat(formData.Select(pair => $"{pair.Key}={Uri.EscapeDataString($"{pair.Value}")}&"));

    /// <summary>The game platform knows no users.</summary>
    public static string GetAuthToken() => "";

    public void SendRequest() => SupportSystem.Require<IApiService>(SupportSystem.ServiceIDs.APIService).SendRequest(this);

    // The time, signed: the back end can tell the client by it, and the key itself never travels.
    static string BuildApiKey()
    {
        var time = $"{Clock.UtcNow.ToUnixTimeSeconds()}";
        var signature = HMACSHA256.HashData(Encoding.UTF8.GetBytes(ServerSettings.ApiKey), Encoding.UTF8.GetBytes(time));
        return $"{time}.{Convert.ToHexStringLower(signature)}";
    }
}

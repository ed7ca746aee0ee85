/*
 * Holds the host's description of itself and the device, with defaults that stand until something
 * replaces them. Property initializers run before a constructor's body, so the constructor that
 * takes a response can fall back on them, while the one with ten arguments overwrites them all.
 * The JsonProperty names fix the keys when Newtonsoft.Json reads or writes the model.
 */
using Newtonsoft.Json;
using Pivran.Support.NativeBridge.Models;

namespace Pivran.Game.Model.ContextApp;

/// <summary>What the host says about itself and the device.</summary>
public sealed class ContextAppModel
{
    [JsonProperty("deviceId")] public int? DeviceId { get; set; }
    [JsonProperty("os")] public string Os { get; set; } = "Unknown";
    [JsonProperty("versionApp")] public string VersionApp { get; set; } = "1.0.0";
    [JsonProperty("appId")] public int AppId { get; set; } = 1;
    [JsonProperty("deviceType")] public string DeviceType { get; set; } = "mobile";
    [JsonProperty("languageId")] public string? LanguageId { get; set; } = "vi";
    [JsonProperty("isDebug")] public bool IsDebug { get; set; }
    [JsonProperty("environment")] public string Environment { get; set; } = "dev";
    [JsonProperty("deviceInfo")] public string DeviceInfo { get; set; } = "Unknown Device";
    [JsonProperty("countryCode")] public string CountryCode { get; set; } = "vn";

    public ContextAppModel() { }

    public ContextAppModel(
        int? deviceId, string os, string versionApp, int appId, string deviceType,
        string languageId, bool isDebug, string environment, string deviceInfo, string countryCode)
    {
        DeviceId = deviceId;
        Os = os;
        VersionApp = versionApp;
        AppId = appId;
        DeviceType = deviceType;
        LanguageId = languageId;
        IsDebug = isDebug;
        Environment = environment;
        DeviceInfo = deviceInfo;
        CountryCode = countryCode;
    }

    /// <summary>A text that the answer lacks keeps its default; an empty one stays empty.</summary>
    public ContextAppModel(GetContextResponse? response)
    {
        // Without an answer the object equals one from the parameterless constructor, for example
        // with Os "Unknown" and AppId 1.
        if (response is null)
            return;

        // These three are copied with no fallback: a null device id stays null, and an app id of 0
        // replaces the default 1.
        DeviceId = response.deviceId;
        AppId = response.appId;
        IsDebug = response.isDebug;
        Os = response.os ?? Os;
        VersionApp = response.versionApp ?? VersionApp;
        DeviceType = response.deviceType ?? DeviceType;
        LanguageId = response.languageId ?? LanguageId;
        Environment = response.environment ?? Environment;
        DeviceInfo = response.deviceInfo ?? DeviceInfo;
        CountryCode = response.countryCode ?? CountryCode;
    }
}

using System.Diagnostics.CodeAnalysis;
using Newtonsoft.Json;
using Pivran.Config;
using Pivran.Tracking;

namespace Pivran.Manager.Video;

/// <summary>One entry of a video's list of subtitles.</summary>
public sealed class VideoSubtitleDto
{
    [JsonProperty("lang")] public string? Lang { get; set; }

    /// <summary>Relative to the media host, or an https address.</summary>
    [JsonProperty("path")] public string? Path { get; set; }
}

/// <summary>Picks a video's subtitle file for the child's market.</summary>
public static class VideoSubtitleResolver
{
    internal const string Operation = "content_download", ContentType = "subtitle";

    static readonly TaggedLog log = new("[VideoSubtitle]");

    static readonly Dictionary<string, string> MarketToSubtitleLanguage =
        new(StringComparer.OrdinalIgnoreCase) { ["th"] = "th", ["vn"] = "vi" };

    public static bool TryGetSubtitleLanguage(string? countryCode, [NotNullWhen(true)] out string? language) =>
        MarketToSubtitleLanguage.TryGetValue(countryCode?.Trim() ?? "", out language);

    public static string? ResolveUrl(string? subtitlesJson, string? countryCode, string? videoId)
    {
        if (!TryGetSubtitleLanguage(countryCode, out var language) || string.IsNullOrEmpty(subtitlesJson))
            return null;

        try
        {
            return BuildUrl(JsonConvert.DeserializeObject<List<VideoSubtitleDto?>>(subtitlesJson)
                ?.Find(entry => language.Equals(entry?.Lang?.Trim(), StringComparison.OrdinalIgnoreCase))?.Path);
        }
        catch (JsonException error)
        {
            log.Error($"videoId={videoId}: subtitlesJson hỏng, bỏ qua phụ đề. {error.Message}");
            ReportDataError(videoId, "parse_json", error.Message);
            return null;
        }
    }

    public static string? BuildUrl(string? path)
    {
        if (path?.Trim() is not { Length: > 0 } trimmed)
            return null;
        if (!trimmed.Contains("://"))
            return ServerSettings.MediaBaseUrl + trimmed.TrimStart('/');
        if (trimmed.StartsWith("https://", StringComparison.OrdinalIgnoreCase))
            return trimmed;

        log.Error($"Bỏ qua phụ đề: đường dẫn tuyệt đối không phải https. {trimmed}");
        return null;
    }

    public static void ReportDataError(string? videoId, string failedStep, string message) => SendReport(videoId, id =>
    {
        TarnelOperationTracker.Start(Operation, ContentType, id);
        TarnelOperationTracker.Fail(Operation, ContentType, id, "error", message, failedStep);
    });

    internal static void SendReport(string? videoId, Action<string> send)
    {
        try
        {
            send(string.IsNullOrEmpty(videoId) ? "unknown" : videoId);
        }
        catch (Exception error)
        {
            log.Warning($"Không gửi được sự kiện lỗi: {error.Message}");
        }
    }
}

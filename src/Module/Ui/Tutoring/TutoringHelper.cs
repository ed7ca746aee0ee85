using Newtonsoft.Json.Linq;
using Pivran.Config;
using Pivran.Context;
using Pivran.Support.NativeBridge;
using Pivran.User;

namespace Pivran.Support.Tutoring;

/// <summary>What the entries to the tutoring promotion share: its icon, its popup and its tooltip.</summary>
public static class TutoringHelper
{
    const int LargestPicture = 8 << 20;

    static readonly TaggedLog log = new("[TutoringHelper]");

    static TutoringHelper() => Runtime.OnReset(() => UtmContentType = default);

    public static string LANDING_PAGE_URL => ServerSettings.WebSiteUrl + "/pivrantutoring_appxq_2";

    public static string LANDING_PAGE_URL_TH => ServerSettings.WebSiteUrl + "/pivrantutoring_appxq_th";

    /// <summary>Kept up to date by the course manager.</summary>
    public static TutoringUtmContentType UtmContentType { get; set; }

    public static bool IsOfferedInCountry => PivranStoryContext.CountryCode?.ToLowerInvariant() is "vn" or "th";

    /// <summary>The entry for the family's country in one of the host's tables; null when the host sent none.</summary>
    public static string? EntryOf(Dictionary<string, string> table) =>
        table.GetValueOrDefault(MapCountryToLanguageKey(PivranStoryContext.CountryCode) ?? "en");

    public static string? MapCountryToLanguageKey(string? countryCode) => countryCode?.ToLowerInvariant() switch
    {
        null or "" => null,
        "vn" => "vi",
        "th" => "th",
        "my" => "ms",
        _ => "en",
    };

    /// <exception cref="KeyNotFoundException">The host sent no banner for that country.</exception>
    public static Task<string> GetTutoringPopupImageUrlAsync(string countryCode)
    {
        log.Info($"Get tutoring popup image url for country: {countryCode.ToLowerInvariant()}");
        return Task.FromResult(UserData.ConfigContent.PopupTutoring.Banner[MapCountryToLanguageKey(countryCode) ?? ""]);
    }

    public static Task<GetTutoringParamsResponse?> GetTutoringParamsAsync()
    {
        log.Info("Get tutoring params");
        var reply = new TaskCompletionSource<GetTutoringParamsResponse?>();
        FlutterHelper.Instance.SendToNative("get_tutoring_params", null, payload => reply.SetResult(ReadParams(payload)));
        return reply.Task;
    }

    /// <summary>What a tap on the icon and on the popup's button both do.</summary>
    public static async Task AskHostAndOpenLandingPage()
    {
        if (await GetTutoringParamsAsync() is not { } child)
        {
            DebugPivran.LogError(() => "Tutoring params is null, cannot open tutoring landing page");
            return;
        }

        var country = PivranStoryContext.CountryCode;
        var visit = new TutoringLandingPageParams("40", UtmContentType.ToEventTring(country), "App", "QZ2", "Paid",
            child.ProfileAge, UserData.ProfileID, UserData.UserID, child.TagName01, child.TagName02, child.TagName03);
        OpenTutoringLandingPage(visit, country);
    }

    public static void OpenTutoringLandingPage(TutoringLandingPageParams parameters, string? countryCode)
    {
        var page = countryCode?.ToLowerInvariant() == "th" ? LANDING_PAGE_URL_TH : LANDING_PAGE_URL;
        var url = $"{page}?{parameters.ToQueryString()}";
        log.Info($"Open landing page: {url}");
        NativeBridgeHelper.Instance.OpenWebView(url, "");
    }

    /// <summary>Null for whatever is not a picture of a sensible size at an http or https address.</summary>
    public static async Task<Texture?> DownloadTextureAsync(string? url)
    {
        if (!HttpCall.TryParseUrl(url, out var address, out _))
            return null;

        using var picture = new MemoryStream();
        var result = await new HttpCall(HttpMethod.Get, address) { OnPiece = Keep }.Send();
        try
        {
            return result.IsSuccess && picture.Length <= LargestPicture
                ? await Worker.Run(() => Texture.Decode(picture.ToArray()))
                : null;
        }
        catch (InvalidDataException)
        {
            return null;
        }

        bool Keep(HttpResponse response, ReadOnlySpan<byte> piece)
        {
            picture.Write(piece);
            return picture.Length <= LargestPicture;
        }
    }

    /// <inheritdoc cref="DownloadTextureAsync"/>
    public static async Task<Sprite?> DownloadSpriteAsync(string? url) =>
        await DownloadTextureAsync(url) is { } picture ? new(picture) : null;

    static GetTutoringParamsResponse? ReadParams(JToken? payload)
    {
        if (payload is null or { Type: JTokenType.Null })
        {
            DebugPivran.LogError(() => "GetTutoringParams: payload is null");
            return null;
        }

        DebugPivran.Log(() => $"GetTutoringParams: payload is {(payload is JObject ? "" : "not ")}JObject");
        return Attempt.Or(null, "GetTutoringParams: error: ", () => (payload as JObject)?.ToObject<GetTutoringParamsResponse>());
    }
}

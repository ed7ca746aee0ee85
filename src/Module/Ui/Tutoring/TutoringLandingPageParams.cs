using Newtonsoft.Json;

namespace Pivran.Support.Tutoring;

/// <summary>The home from which the tutoring promotion is opened.</summary>
public enum TutoringUtmContentType
{
    HomeScreenStories,
    HomeScreenVideos,
    HomeScreenAudiobooks,
    HomeScreenRoadmap,
    HomeScreenSearch,
    HomeScreenDownload,
}

public static class TutoringEnumExtension
{
    public static string ToEventTring(this TutoringUtmContentType home, string? countryCode) =>
        (string.Equals(countryCode, "th", StringComparison.OrdinalIgnoreCase) ? "th_" : "") + home switch
        {
            TutoringUtmContentType.HomeScreenStories => "home_screen_QZ_stories",
            TutoringUtmContentType.HomeScreenVideos => "home_screen_QZ_videos",
            TutoringUtmContentType.HomeScreenAudiobooks => "home_screen_QZ_audiobooks",
            TutoringUtmContentType.HomeScreenRoadmap => "home_screen_QZ_roadmap",
            TutoringUtmContentType.HomeScreenSearch => "home_screen_QZ_search",
            TutoringUtmContentType.HomeScreenDownload => "home_screen_QZ_download",
            _ => throw new ArgumentOutOfRangeException(nameof(home)),
        };
}

/// <summary>The host's answer to "get_tutoring_params".</summary>
public sealed record GetTutoringParamsResponse(
    [JsonProperty("tag_name_01")] string? TagName01,
    [JsonProperty("tag_name_02")] string? TagName02,
    [JsonProperty("tag_name_03")] string? TagName03,
    [JsonProperty("profile_age")] int ProfileAge);

/// <summary>What the landing page is told about one visit.</summary>
public sealed record TutoringLandingPageParams(
    string utmCampaign, string utmContent, string utmSource, string utmMedium, string userType,
    int profileAge, int profileId, int userId, string? tagName01, string? tagName02, string? tagName03)
{
    /// <summary>The page knows the key "utm_campain" in this spelling. The host escapes what an address cannot hold.</summary>
    public string ToQueryString() =>
        $"utm_source={utmSource}&utm_campain={utmCampaign}&utm_content={utmContent}&utm_medium={utmMedium}&userType={userType}"
        + $"&profile_age={profileAge}&user_id={userId}&profile_id={profileId}"
        + $"&tag_name_01={tagName01}&tag_name_02={tagName02}&tag_name_03={tagName03}";
}

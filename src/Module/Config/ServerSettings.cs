namespace Pivran.Config;

/// <summary>Where the servers are. The program that carries the module sets this before the first scene wakes.</summary>
public static class ServerSettings
{
    // Each is a host name, with a port where one is needed.
    public static string DevApiHost { get; set; }
    public static string DevAppHost { get; set; }
    public static string LiveAppHost { get; set; }
    public static string SpeechHost { get; set; }

    /// <summary>Whether those hosts are reached over https and wss.</summary>
    public static bool IsSecure { get; set; }

    /// <summary>Where the asset groups lie; ends with a slash.</summary>
    public static string MediaBaseUrl { get; set; }

    /// <summary>The server of the topics' pictures in the feeds; ends with a slash.</summary>
    public static string CategoryThumbnailBaseUrl { get; set; }

    /// <summary>The base of the older game-platform API, without a closing slash.</summary>
    public static string LegacyPlatformUrl { get; set; }

    /// <summary>The web site with the pages for parents, without a closing slash.</summary>
    public static string WebSiteUrl { get; set; }

    /// <summary>The older API's "x-api-key". Empty unless the program supplies one.</summary>
    public static string ApiKey { get; set; }

    /// <summary>Addresses whose answer shows that the network is there.</summary>
    public static IReadOnlyList<string> ProbeUrls { get; set; }

    static ServerSettings()
    {
        Reset();
        Runtime.OnReset(Reset);
    }

    /// <summary>Points everything at one server that plays all parts, such as "http://127.0.0.1:5080".</summary>
    public static void UseServer(string address)
    {
        var server = new Uri(address);
        var origin = server.GetLeftPart(UriPartial.Authority);
        DevApiHost = DevAppHost = LiveAppHost = SpeechHost = server.Authority;
        IsSecure = server.Scheme == Uri.UriSchemeHttps;
        MediaBaseUrl = origin + "/media/";
        CategoryThumbnailBaseUrl = MediaBaseUrl;
        LegacyPlatformUrl = origin + "/platform_go";
        WebSiteUrl = origin;
        ProbeUrls = [origin + "/"];
    }

    static void Reset()
    {
        UseServer("https://127.0.0.1");
        ApiKey = "";
    }
}

/*
 * Chooses one back end for the run and builds the addresses of its services from the hosts in
 * ServerSettings. Initialize fixes the choice until the next reset. The address properties go
 * through GetEndpoint, which fixes Dev itself if no choice was made, so Initialize must come
 * before the first address is read.
 */
using static Pivran.Config.ServerSettings;

namespace Pivran.Config;

/// <summary>
/// Dev comes first and so has the value zero, which CurrentEnvironment shows before a choice is
/// made. Reading CurrentEnvironment alone does not fix the choice.
/// </summary>
public enum Environment
{
    Dev,
    Stg,
    Live,
}

/// <summary>The back end of this run and the base address of each of its services. The first choice holds for good.</summary>
public static class EnvironmentConfig
{
    static readonly TaggedLog log = new("[EnvironmentConfig]");

    public sealed record ServiceEndpoints(
        string ApiBaseUrl, string WebSocketUrl, string DownloadUrl, string PlatformGo, string ReportApiUrl);

    static bool isInitialized;

    public static Environment CurrentEnvironment { get; private set; }

    /// <summary>
    /// The table is built anew for each read, so a change to the hosts or to IsSecure shows in the
    /// next address.
    /// </summary>
    public static string ApiBaseUrl => GetEndpoint(endpoints => endpoints.ApiBaseUrl);
    public static string WebSocketUrl => GetEndpoint(endpoints => endpoints.WebSocketUrl);
    public static string PlatformGo => GetEndpoint(endpoints => endpoints.PlatformGo);
    public static string ReportApi => GetEndpoint(endpoints => endpoints.ReportApiUrl);

    // "/repost/" and the two spellings of the platform's path are what the servers answer to.
    static Dictionary<Environment, ServiceEndpoints> Endpoints => new()
    {
        [Environment.Dev] = Bases(api: DevApiHost + "/user/", DevAppHost + "/platform_go/", DevAppHost + "/repost/"),
        [Environment.Stg] = Bases(api: LiveAppHost + "/", DevApiHost + "/platform_go/", DevAppHost + "/repost/"),
        [Environment.Live] = Bases(api: LiveAppHost + "/app/", LiveAppHost + "/platformgo/", LiveAppHost + "/report/"),
    };

    static EnvironmentConfig() => Runtime.OnReset(() =>
    {
        isInitialized = false;
        CurrentEnvironment = Environment.Dev;
    });

    public static void Initialize(Environment environment)
    {
        if (isInitialized)
        {
            log.Warning("Already initialized. Ignoring new call.");
            return;
        }

        CurrentEnvironment = environment;
        isInitialized = true;
        log.Info($"Initialized for <color=yellow>{environment}</color> environment.");
    }

    static string GetEndpoint(Func<ServiceEndpoints, string> selector)
    {
        // Reading an address early has a lasting effect: after this fallback,
        // Initialize(Environment.Live) only logs a warning and the run stays on Dev.
        if (!isInitialized)
        {
            log.Info(
                "Not initialized. Defaulting to Dev environment. Call Initialize() at app start. " +
                "Fake to bypass with Dev Environment");
            Initialize(Environment.Dev);
        }

        // Only a value without a row in Endpoints gets to the exception, so a new member of the
        // enum needs a row there too.
        return Endpoints.TryGetValue(CurrentEnvironment, out var endpoints)
            ? selector(endpoints)
            : throw new KeyNotFoundException($"[EnvironmentConfig] No configuration found for environment: {CurrentEnvironment}");
    }

    static ServiceEndpoints Bases(string api, string platform, string report)
    {
        var (web, socket) = IsSecure ? ("https://", "wss://") : ("http://", "ws://");
        return new(web + api, socket + SpeechHost + "/ws/v3", DownloadUrl: "", web + platform, web + report);
    }
}

/*
 * Keeps the app, device, language and account facts in static properties that callers read
 * directly. Initialize replaces all nine together, and each can also be set alone afterwards. A
 * reset makes them null again and lowers IsInitialized.
 */
namespace Pivran.Context;

/// <summary>The facts about the running app that go with every server call. All are null until the first boot.</summary>
public static class PivranStoryContext
{
    static readonly TaggedLog log = new("[AppContext]");

    /// <summary>
    /// Raised only by Initialize: setting AuthToken or another property directly leaves it as it
    /// was.
    /// </summary>
    public static bool IsInitialized { get; private set; }
    public static string? AppID { get; set; }
    public static string? DeviceType { get; set; }
    public static string? OS { get; set; }
    public static string? SubVersion { get; set; }
    public static string? DeviceID { get; set; }
    public static string? DeviceInfoString { get; set; }
    public static string? Language { get; set; }
    public static string? AuthToken { get; set; }
    public static string? CountryCode { get; set; }

    static PivranStoryContext() => Runtime.OnReset(() =>
    {
        IsInitialized = false;
        AppID = DeviceType = OS = SubVersion = DeviceID = DeviceInfoString = Language = AuthToken = CountryCode = null;
    });

    public static void Initialize(
        string? appId, string? deviceType, string? os, string? subVersion, string? deviceId,
        string? deviceInfo, string? language, string? authToken, string? countryCode)
    {
        // A repeated call warns but still goes on, and a null argument then erases the earlier
        // value instead of keeping it.
        if (IsInitialized)
            log.Warning("Already initialized. Re-initializing with new data.");

        AppID = appId;
        DeviceType = deviceType;
        OS = os;
        SubVersion = subVersion;
        DeviceID = deviceId;
        DeviceInfoString = deviceInfo;
        Language = language;
        AuthToken = authToken;
        CountryCode = countryCode;
        // Set after the nine assignments, so on the calling thread it is not true before they are
        // done.
        IsInitialized = true;
        log.Info("Initialized with provided data.");
    }
}

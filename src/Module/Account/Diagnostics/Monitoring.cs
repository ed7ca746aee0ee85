/*
 * Turns views, taps, requests, errors and log lines into records and hands them to the subscribers
 * of Recorded. The methods that report something all end in Record, which drops the call while
 * consent is missing. Views, taps and errors carry GlobalAttributes, log lines carry
 * LogAttributes, and the resource calls carry just their own fields. Both attribute sets are
 * immutable and replaced whole, so a record keeps the values it was made with.
 */
using System.Collections.Immutable;
using Attributes = System.Collections.Generic.Dictionary<string, object?>;

namespace Pivran.Diagnostics;

public sealed record MonitoredUser(string Id, string Name, string? Email, IReadOnlyDictionary<string, string> Extra);

/// <summary>One thing that happened, with the user and the attributes that held at the time.</summary>
public sealed record MonitoringRecord(
    string Kind, string? Key, MonitoredUser? User, IReadOnlyDictionary<string, object?> Attributes);

/// <summary>Real-user monitoring: views, taps, requests and errors. It records nothing before consent is granted.</summary>
public static class Monitoring
{
    public static bool HasTrackingConsent { get; set; }
    public static MonitoredUser? User { get; set; }

    /// <summary>What every view and error carries, and what every log line carries.</summary>
    public static ImmutableDictionary<string, object?> GlobalAttributes { get; private set; } = [];
    public static ImmutableDictionary<string, object?> LogAttributes { get; private set; } = [];

    /// <summary>Raised on the thread where it happened, for whatever stores or sends the records.</summary>
    public static event Action<MonitoringRecord>? Recorded;

    /// <summary>
    /// A reset also drops the subscribers of Recorded, so they have to subscribe again before they
    /// receive anything.
    /// </summary>
    static Monitoring() => Runtime.OnReset(() =>
    {
        HasTrackingConsent = false;
        User = null;
        GlobalAttributes = [];
        LogAttributes = [];
        Recorded = null;
    });

    /// <summary>
    /// SetItem overwrites a key that is already there, where Add would throw if the value differed.
    /// Attributes are kept even without consent, so they are in place once it is granted.
    /// </summary>
    public static void AddAttribute(string key, object value) => GlobalAttributes = GlobalAttributes.SetItem(key, value);

    public static void RemoveAttribute(string key) => GlobalAttributes = GlobalAttributes.Remove(key);

    public static void AddLogAttributes(Attributes attributes) => LogAttributes = LogAttributes.SetItems(attributes);

    public static void RemoveLogAttribute(string key) => LogAttributes = LogAttributes.Remove(key);

    /// <summary>
    /// On a shared key the view's own value wins, and for this record only, because SetItems
    /// returns a new dictionary and leaves GlobalAttributes as it was.
    /// </summary>
    public static void StartView(string? key, Attributes attributes) =>
        Record("view", key, GlobalAttributes.SetItems(attributes));

    public static void AddTapAction(string name) => Record("tap", name, GlobalAttributes);

    public static void AddError(string message) => Record("error", message, GlobalAttributes);

    public static void AddLog(string message) => Record("log", message, LogAttributes);

    public static void StartResource(string key, string method, string url) =>
        Record("resource_start", key, new Attributes { ["method"] = method, ["url"] = url });

    public static void StopResource(string key, int status, long size) =>
        Record("resource_stop", key, new Attributes { ["status"] = status, ["size"] = size });

    public static void StopResourceWithError(string key, string errorType, string? message) =>
        Record("resource_error", key, new Attributes { ["error_type"] = errorType, ["message"] = message });

    static void Record(string kind, string? key, IReadOnlyDictionary<string, object?> attributes)
    {
        // Consent is checked at the moment of the call: what happens earlier is lost, not queued.
        if (HasTrackingConsent)
            Log.Guard(Recorded, new MonitoringRecord(kind, key, User, attributes));
    }
}

/*
 * Carries one error with its user, tags and extras, which are filled in place before sending.
 */
namespace Pivran.Diagnostics;

public sealed record CrashReportUser(string Id, IReadOnlyDictionary<string, string> Other);

/// <summary>One error on its way to the crash reports.</summary>
public sealed record CrashReport(string? Message, Exception? Exception = null, string? Logger = null)
{
    /// <summary>
    /// Read when the report is constructed, so a later sign-in does not change it.
    /// </summary>
    public CrashReportUser? User { get; init; } = WardelUserScope.User;
    public string? Environment { get; set; }
    public Dictionary<string, string> Tags { get; } = [];
    public Dictionary<string, object> Extras { get; } = [];
}

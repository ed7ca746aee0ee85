using Pivran.User;

namespace Pivran.Diagnostics;

/// <summary>Who the user is, for crash reports.</summary>
public static class WardelUserScope
{
    public static CrashReportUser? User { get; private set; }

    static WardelUserScope() => Runtime.OnReset(() => User = null);

    public static void UpdateFromUserData() => User = UserScope.Ids() is { } ids ? new($"{UserData.UserID}", ids) : null;
}

/// <summary>Who the user is, for monitoring.</summary>
public static class OstrelUserScope
{
    public static void UpdateFromUserData() =>
        Monitoring.User =
            UserScope.Ids() is { } ids ? new($"{UserData.UserID}", UserData.ProfileName, UserData.User.Email, ids) : null;
}

file static class UserScope
{
    /// <summary>Null while neither an account nor a child is known.</summary>
    public static Dictionary<string, string>? Ids() => UserData.UserID == 0 && UserData.ProfileID == 0 ? null : new()
    {
        ["profile_id"] = UserData.ProfileID == 0 ? "" : $"{UserData.ProfileID}",
        ["device_id"] = $"{UserData.ContextApp.DeviceId}",
    };
}

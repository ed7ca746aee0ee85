namespace Pivran.User;

/// <summary>The account of the QA tools. It comes from the developer's environment: no token is built into the program.</summary>
public static class DevelopmentAccount
{
    static (int UserId, string Token)? issued;

    static DevelopmentAccount() => Runtime.OnReset(() => issued = null);

    public static string Token => issued?.Token ?? Environment.GetEnvironmentVariable("PIVRAN_DEV_TOKEN") ?? "";
    public static int UserId => issued?.UserId ?? Id("PIVRAN_DEV_USER_ID");
    public static int ProfileId => Id("PIVRAN_DEV_PROFILE_ID");
    public static int DeviceId => Id("PIVRAN_DEV_DEVICE_ID");

    /// <summary>A server that the tools have started themselves knows only the account that it has issued.</summary>
    public static void Use(int userId, string token) => issued = (userId, token);

    static int Id(string variable) => int.TryParse(Environment.GetEnvironmentVariable(variable), out var id) ? id : 1;
}

namespace Pivran.User;

/// <summary>The account of the QA tools, which run without a host.</summary>
public static class DevelopmentAccount
{
    public const int ProfileId = 1, DeviceId = 1;

    static DevelopmentAccount() => Runtime.OnReset(() =>
    {
        UserId = 1;
        Token = "";
    });

    public static int UserId { get; private set; } = 1;
    public static string Token { get; private set; } = "";

    /// <summary>A server that the tools have started themselves knows only the account that it has issued.</summary>
    public static void Use(int userId, string token)
    {
        UserId = userId;
        Token = token;
    }
}

namespace Pivran.User;

/// <summary>The account of the QA tools. It comes from the developer's environment: no token is built into the program.</summary>
public static class DevelopmentAccount
{
    public static string Token => Environment.GetEnvironmentVariable("PIVRAN_DEV_TOKEN") ?? "";
    public static int UserId => Id("PIVRAN_DEV_USER_ID");
    public static int ProfileId => Id("PIVRAN_DEV_PROFILE_ID");
    public static int DeviceId => Id("PIVRAN_DEV_DEVICE_ID");

    static int Id(string variable) => int.TryParse(Environment.GetEnvironmentVariable(variable), out var id) ? id : 1;
}

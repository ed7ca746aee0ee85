namespace Pivran.Engine;

/// <summary>Where the program keeps things.</summary>
public static class Folders
{
    /// <summary>What stays between runs: in the user's data folder, or where PIVRAN_DATA says.</summary>
    public static string Persistent { get; set; } = Environment.GetEnvironmentVariable("PIVRAN_DATA") is { Length: > 0 } chosen
        ? Path.GetFullPath(chosen)
        : Path.Combine(UsersDataFolder, "Pivran");

    /// <summary>
    /// What may be lost at any time. On the same disk as the persistent folder, so that files can be moved there.
    /// </summary>
    public static string Temporary => Path.Combine(Persistent, "Temporary");

    /// <summary>What the build put beside the program.</summary>
    public static string Packaged { get; set; } = Path.Combine(AppContext.BaseDirectory, "StreamingAssets");

    static string UsersDataFolder =>
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify);
}

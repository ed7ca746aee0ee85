namespace Pivran.Engine;

public enum PermissionAnswer { Granted, Denied, DeniedForGood }

/// <summary>Whoever decides what the program may use. Any member may throw.</summary>
public interface IPermissionPlatform
{
    /// <summary>On Android its API level; 0 elsewhere.</summary>
    int ApiLevel { get; }

    bool IsGranted(string permission);

    /// <summary>Asks the user, and answers once, on the main thread.</summary>
    void Request(string permission, Action<PermissionAnswer> answer);

    void OpenAppSettings();

    void OpenSystemSettings();
}

public static class Permissions
{
    public const string RecordAudio = "android.permission.RECORD_AUDIO";
    public const string ReadMediaImages = "android.permission.READ_MEDIA_IMAGES";
    public const string WriteExternalStorage = "android.permission.WRITE_EXTERNAL_STORAGE";
    public const string ReadExternalStorage = "android.permission.READ_EXTERNAL_STORAGE";

    static Permissions() => Runtime.OnReset(() => Platform = new DesktopPermissions());

    /// <summary>A host that asks the parent itself puts its own here.</summary>
    public static IPermissionPlatform Platform { get; set; } = new DesktopPermissions();
}

namespace Pivran.Support.PermissionService;

public enum AuthorizationStatus
{
    /// <summary>Never refused: asking is allowed.</summary>
    NotDetermined,

    /// <summary>Refused before: send the user to the settings.</summary>
    Denied,
    Granted,
}

public interface IPermissionService
{
    AuthorizationStatus GetMicrophoneStatus();

    void RequestMicrophonePermission(Action<bool>? onResult);

    void OpenAppSettings();

    void RequestPhotoLibraryAddPermission(Action<bool>? onResult);
}

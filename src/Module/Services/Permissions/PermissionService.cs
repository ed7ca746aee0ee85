using Pivran.Game.Helper;

namespace Pivran.Support.PermissionService;

/// <summary>Answers and asks for the use of the microphone and of the photo library.</summary>
public sealed class PermissionService : ServiceBase, IPermissionService
{
    const string KEY_STATUS_MIC_PERMISSION = "QZ_STATUS_MIC_PERMISSION";
    const int FirstApiLevelWithMediaPermission = 33;
    const int TestFrequency = 44_100;

    static readonly TaggedLog log = new("[PermissionService]");

    /// <summary>The family has said no. Nobody is recorded, and nobody needs to look for a fault in the microphone.</summary>
    public static bool IsMicrophoneRefused =>
        SupportSystem.Find<IPermissionService>(SupportSystem.ServiceIDs.PermissionService)?.GetMicrophoneStatus()
            == AuthorizationStatus.Denied;

    static IPermissionPlatform Platform => Permissions.Platform;

    /// <summary>The platform cannot tell "refused" from "never asked", so a refusal is remembered here, for good.</summary>
    static bool WasRefused => SimpleStorageHelper.GetBoolForKey(KEY_STATUS_MIC_PERMISSION);

    static AuthorizationStatus StoredStatus => WasRefused ? AuthorizationStatus.Denied : AuthorizationStatus.NotDetermined;

    public override int GetServiceID() => (int)SupportSystem.ServiceIDs.PermissionService;

    public AuthorizationStatus GetMicrophoneStatus()
    {
        try
        {
            return Platform.IsGranted(Permissions.RecordAudio) ? AuthorizationStatus.Granted : StoredStatus;
        }
        catch (Exception error)
        {
            Report("Error checking microphone permission", error);
            return GetMicrophoneStatusFallback();
        }
    }

    public void RequestMicrophonePermission(Action<bool>? onResult)
    {
        if (!Try("Error requesting microphone permission", () =>
                Platform.Request(Permissions.RecordAudio, answer => Conclude(answer == PermissionAnswer.Granted, onResult))))
            RequestMicrophonePermissionFallback(onResult);
    }

    public void OpenAppSettings()
    {
        if (!Try("Error opening app settings", Platform.OpenAppSettings))
            Try("Fallback settings opening also failed", Platform.OpenSystemSettings);
    }

    public void RequestPhotoLibraryAddPermission(Action<bool>? onResult) =>
        RequestAndroidPhotoLibraryPermission(onResult, granted: []);

    public AuthorizationStatus GetPhotoLibraryAddStatus()
    {
        try
        {
            return PhotoPermissions().All(Platform.IsGranted) ? AuthorizationStatus.Granted : AuthorizationStatus.NotDetermined;
        }
        catch (Exception)
        {
            return AuthorizationStatus.NotDetermined;
        }
    }

    // What the user has granted is not asked again, even if the platform's check lags behind.
    static void RequestAndroidPhotoLibraryPermission(Action<bool>? onResult, string[] granted)
    {
        if (!Try("Android photo permission request failed", AskForNext))
            Log.Guard(onResult, false);

        void AskForNext()
        {
            if (PhotoPermissions().Except(granted).FirstOrDefault(name => !Platform.IsGranted(name)) is not { } missing)
            {
                Log.Guard(onResult, true);
                return;
            }

            Platform.Request(missing, answer =>
            {
                if (answer == PermissionAnswer.Granted)
                    RequestAndroidPhotoLibraryPermission(onResult, [.. granted, missing]);
                else
                    Log.Guard(onResult, false);
            });
        }
    }

    static string[] PhotoPermissions() => GetAndroidSdkInt() >= FirstApiLevelWithMediaPermission
        ? [Permissions.ReadMediaImages]
        : [Permissions.WriteExternalStorage, Permissions.ReadExternalStorage];

    static int GetAndroidSdkInt()
    {
        try
        {
            return Platform.ApiLevel;
        }
        catch (Exception)
        {
            return 0;
        }
    }

    static AuthorizationStatus GetMicrophoneStatusFallback()
    {
        var status = AuthorizationStatus.NotDetermined;
        log.Info("Using safe fallback - checking stored permission state");
        Try("Safe fallback permission check failed", () =>
        {
            if (Microphone.Devices.Count == 0)
                log.Warning("No microphone devices found");
            else
                log.Info(WasRefused ? "Permission previously denied" : "Permission status not determined - allowing retry");
            status = StoredStatus;
        });
        return status;
    }

    void RequestMicrophonePermissionFallback(Action<bool>? onResult)
    {
        log.Info("Using safe fallback permission request method");
        if (GetMicrophoneStatusFallback() == AuthorizationStatus.Denied)
        {
            log.Warning("Permission denied permanently, directing user to settings");
            Log.Guard(onResult, false);
            return;
        }

        log.Info("Attempting microphone test to trigger permission dialog");
        if (!Try("Safe fallback permission request failed", () => StartRoutine(TriggerPermissionThroughMicrophoneTest(onResult))))
            Log.Guard(onResult, false);
    }

    /// <summary>Opening the microphone makes the platform ask the user; whether it records afterwards is the answer.</summary>
    static IEnumerator<Yield> TriggerPermissionThroughMicrophoneTest(Action<bool>? onResult)
    {
        var permissionGranted = false;
        yield return Yield.Seconds(0.2);
        WithFirstDevice("Initial microphone test failed", device =>
        {
            log.Info($"Attempting to test microphone: {device}");
            Records(device);
        });

        yield return Yield.Seconds(0.5);
        WithFirstDevice("Microphone recording test failed", device =>
        {
            Microphone.Stop();
            Check(device, "Initial microphone test successful");
        });

        if (!permissionGranted)
        {
            yield return Yield.Seconds(2);
            WithFirstDevice("Final microphone test failed",
                device => Check(device, "Microphone test successful after dialog - permission granted"));
        }

        if (!permissionGranted)
            log.Warning("Microphone test failed - permission likely denied");
        Conclude(permissionGranted, onResult);

        void Check(string device, string success)
        {
            if (!Records(device))
                return;

            log.Info(success);
            Microphone.Stop();
            permissionGranted = true;
        }
    }

    static bool Records(string device) => Microphone.Start(seconds: 1, TestFrequency, device) is not null;

    static void WithFirstDevice(string failure, Action<string> use) => Try(failure, () =>
    {
        if (Microphone.Devices is [var first, ..])
            use(first);
    });

    static void Conclude(bool granted, Action<bool>? onResult)
    {
        if (!granted)
            SimpleStorageHelper.SetBoolForKey(KEY_STATUS_MIC_PERMISSION, true);
        Log.Guard(onResult, granted);
    }

    static bool Try(string failure, Action action)
    {
        try
        {
            action();
            return true;
        }
        catch (Exception error)
        {
            Report(failure, error);
            return false;
        }
    }

    static void Report(string failure, Exception error) => log.Error($"{failure}: {error.Message}");
}

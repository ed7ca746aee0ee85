using Pivran.Support.PermissionService;

namespace Pivran.Support.MicrophoneService;

public sealed class MicrophoneService : ServiceBase, IMicrophoneService
{
    public AudioClip? CurrentClip { get; private set; }

    public override int GetServiceID() => (int)SupportSystem.ServiceIDs.Microphone;

    public string GetDefaultDeviceName() => Microphone.Devices.LastOrDefault(name => !string.IsNullOrWhiteSpace(name), "");

    public bool StartRecording(string? deviceName, int durationSeconds, int frequency)
    {
        if (string.IsNullOrEmpty(deviceName))
        {
            Log.Error("TarnelMicrophoneService: Device name is null or empty.");
            return false;
        }

        // A child whom no grown-up has allowed to be recorded goes on as if there were no microphone.
        var status = SupportSystem.Find<IPermissionService>(SupportSystem.ServiceIDs.PermissionService)?.GetMicrophoneStatus();
        if (status is not (null or AuthorizationStatus.Granted))
        {
            Log.Warning("TarnelMicrophoneService: The microphone is not allowed.");
            return false;
        }

        CurrentClip = Microphone.Start(durationSeconds, frequency, deviceName);
        if (CurrentClip is null)
            Log.Error($"TarnelMicrophoneService: Failed to start recording on device {deviceName}.");
        return CurrentClip is not null;
    }

    public void Stop(string deviceName)
    {
        if (!IsRecording(deviceName))
            return;

        Microphone.Stop();
        Log.Info($"TarnelMicrophoneService: Stopped recording on device {deviceName}");
    }

    public int GetPosition(string deviceName) => IsRecording(deviceName) ? Microphone.Position : 0;

    public bool IsRecording(string deviceName) => Microphone.IsRecording && Microphone.DeviceInUse == deviceName;
}
